namespace Brindle.Desktop;

/// <summary>
/// The light of lamps. Those that were there when the landscape was built shine from its corners and cost nothing; of the others,
/// such as flashes, the nearest few are worked out anew in each frame.
/// </summary>
sealed class Lamps
{
    const int Most = 4;                                         // light.glsl takes one more

    public readonly record struct Lamp(Light? Owner, Vector3 At, Vector3 Color, float Reach)
    {
        /// <summary>On a surface, with what stands between.</summary>
        public Vector3 On(Vector3 at, Vector3 normal, Cells cells)
        {
            var way = At - at;
            var far = way.Length();
            if (far > Reach) return default;
            way /= far;
            var facing = Vector3.Dot(way, normal) * .7f + .3f;
            if (facing <= 0) return default;
            var hidden = cells.Look(at, normal, way, far - .7f, .25f) != null;
            return Light(far) * (hidden ? facing * .06f : facing);
        }

        public Vector3 Light(float far) => far > Reach ? default : Color * ((1 - far * far / (Reach * Reach)) / (.15f + far * far));

        public static Lamp Of(Light light) => new(light, light.Position, new Radiance(light.Color, light.Strength * 4).Light, light.Reach);
    }

    readonly Vector4[] places = new Vector4[Most + 1];
    readonly Vector3[] colors = new Vector3[Most + 1];
    readonly float[] worth = new float[Most];
    readonly HashSet<Light> restless = [];
    List<Lamp> still = [];
    Vector3 eye;
    int count;

    /// <summary>How much of their light lies on the landscape already: it fades in. Until then the nearest of them are worked out like the others.</summary>
    public float Lit { get; set; } = 1;

    /// <summary>All that may shine on the landscape: what has changed once may do so again.</summary>
    public List<Lamp> Steady() => [.. Shown<Light>.All.Where(light => !restless.Contains(light)).Select(Lamp.Of)];

    /// <summary>Those whose light lies on the landscape.</summary>
    public void Settle(List<Lamp> lamps) => still = lamps;

    /// <summary>Whether some lamp has changed since. From then on it is worked out anew in each frame.</summary>
    public bool Changed()
    {
        var before = still.Count;
        for (var i = still.Count - 1; i >= 0; i--)
            if (still[i].Owner is { } light && (!light.Running || Lamp.Of(light) != still[i]))
            {
                if (!light.Gone) restless.Add(light);
                still.RemoveAt(i);
            }
        return still.Count < before;
    }

    /// <summary>Nothing of an earlier game stays.</summary>
    public void Clear()
    {
        restless.Clear();
        still.Clear();
    }

    /// <summary>What lamps of the landscape give to something that moves.</summary>
    public Vector3 At(Vector3 at)
    {
        var sum = Vector3.Zero;
        foreach (var lamp in still) sum += lamp.Light(Vector3.Distance(lamp.At, at)) * .6f;
        return sum * Lit;
    }

    /// <summary>What all lamps give to something that is lit as a whole, such as a puff of dust.</summary>
    public Vector3 Around(Vector3 at)
    {
        var sum = At(at);
        for (var i = 0; i < count; i++) sum += new Lamp(null, places[i].AsVector3(), colors[i], places[i].W).Light(Vector3.Distance(places[i].AsVector3(), at)) * .6f;
        return sum;
    }

    /// <summary>Finds the lamps that matter most to an eye.</summary>
    public void Choose(Vector3 eye)
    {
        (this.eye, count) = (eye, 0);
        foreach (var light in Shown<Light>.All)
            if (Lamp.Of(light) is var lamp && !IsStill(light)) Consider(lamp);
            else if (Lit < 1) Consider(lamp with { Color = lamp.Color * (1 - Lit) });
    }

    public void Consider(in Lamp lamp)
    {
        var value = lamp.Color.Length() * lamp.Reach / (1 + Vector3.DistanceSquared(eye, lamp.At));
        var place = count < Most ? count : Least(worth);
        if (place < count && worth[place] >= value) return;
        count = Math.Max(count, place + 1);
        (worth[place], places[place], colors[place]) = (value, new(lamp.At, lamp.Reach), lamp.Color);
    }

    static int Least(float[] worth)
    {
        var least = 0;
        for (var i = 1; i < worth.Length; i++)
            if (worth[i] < worth[least]) least = i;
        return least;
    }

    bool IsStill(Light light)
    {
        foreach (var lamp in still)
            if (ReferenceEquals(lamp.Owner, light)) return true;
        return false;
    }

    public void Set(Shading shading)
    {
        shading.Set("settled", Lit);
        Set(shading, count);
    }

    /// <summary>With one more, for what is drawn next.</summary>
    public void Set(Shading shading, in Lamp also)
    {
        (places[count], colors[count]) = (new(also.At, also.Reach), also.Color);
        Set(shading, count + 1);
    }

    void Set(Shading shading, int count)
    {
        shading.Set("lamps", count);
        if (count == 0) return;
        shading.Set("lampAt", places.AsSpan(0, count));
        shading.Set("lampLight", colors.AsSpan(0, count));
    }
}
