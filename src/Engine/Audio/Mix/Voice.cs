namespace Brindle.Audio;

/// <summary>Something that sounds. The game sets how it is to be heard, the sound thread follows smoothly.</summary>
abstract class Voice(MixerGroup group)
{
    public const float Clear = 20000;
    protected const int Block = Desk.Block;

    /// <summary>How loud each ear hears it, and the place that answers it.</summary>
    public float Left, Right, Send;

    /// <summary>How much of a stereo sound's width is left: none if it comes from a point.</summary>
    public float Width = 1;

    /// <summary>In Hz, what air and walls let through.</summary>
    public float Cut = Clear;

    /// <summary>How fast it plays; held if it stands still.</summary>
    public float Rate = 1;
    public volatile bool Held, Ended;

    public readonly MixerGroup Group = group;

    /// <summary>The path of what it plays.</summary>
    public string Sound = "";
    protected readonly float[] left = new float[Block], right = new float[Block];
    Filter lowLeft = new(Pass.Low), lowRight = new(Pass.Low);
    Glide toLeft, toRight, toPlace;
    bool begun;

    /// <summary>Fills the next block; false when there is nothing more to come.</summary>
    protected abstract bool Read(float rate);

    /// <summary>Asked while nobody can hear it: whether it waits until somebody does.</summary>
    protected virtual bool Idle() => false;

    /// <summary>Adds the next block to what is heard; false when it has ended.</summary>
    public bool Mix(float[] leftEar, float[] rightEar, float[] place)
    {
        var still = Held || Ended || Rate < .01f;
        toLeft.Aim(still ? 0 : Left, at: !begun);
        toRight.Aim(still ? 0 : Right, at: !begun);
        toPlace.Aim(still ? 0 : Send, at: !begun);
        begun = true;
        if (toLeft.Silent && toRight.Silent && toPlace.Silent && (Held || Ended || Idle() || still)) return !Ended;
        var more = Read(Rate);
        if (Width < 1) Narrow();
        if (Cut < Clear) Muffle();
        for (var i = 0; i < Block; i++)
        {
            leftEar[i] += left[i] * toLeft.Next();
            rightEar[i] += right[i] * toRight.Next();
            place[i] += (left[i] + right[i]) * .5f * toPlace.Next();
        }
        return more;
    }

    void Narrow()
    {
        for (var i = 0; i < Block; i++)
        {
            var (middle, side) = ((left[i] + right[i]) / 2, (left[i] - right[i]) / 2 * Width);
            (left[i], right[i]) = (middle + side, middle - side);
        }
    }

    void Muffle()
    {
        lowLeft.Tune(Cut);
        lowRight.Tune(Cut);
        for (var i = 0; i < Block; i++) (left[i], right[i]) = (lowLeft.Next(left[i]), lowRight.Next(right[i]));
    }
}
