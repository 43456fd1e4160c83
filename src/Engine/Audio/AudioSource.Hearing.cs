using Brindle.Audio;
namespace Brindle;

public sealed partial class AudioSource
{
    const float Air = 60;                               // metres in which the air takes a third of the highs
    const double Glance = .15;                          // seconds between two looks for walls

    float open = 1;                                     // how free the way to the ear is
    double looked = double.NegativeInfinity;

    /// <summary>Tells the sound thread how it is to be heard from where the player is now.</summary>
    void Hear()
    {
        if (voice is not { } sounding) return;
        (sounding.Held, sounding.Rate) = (held, Speed);
        if (Spatial > 0 && Camera.Main?.Object is { } ears) From(ears, sounding);
        else (sounding.Left, sounding.Right, sounding.Width, sounding.Cut, sounding.Send) = (Volume, Volume, 1, Voice.Clear, Volume);
        if (!Spatialize || Output != MixerGroup.Effects) sounding.Send = 0;
    }

    void From(SceneObject ears, Voice sounding)
    {
        var way = Position - ears.Position;
        var distance = way.Length();
        var side = distance < .1f ? 0 : Vector3.Dot(way, ears.Right) / distance * Spatial;
        var behind = distance < .1f ? 0 : MathF.Max(0, -Vector3.Dot(way, ears.Forward) / distance) * Spatial;
        if (Spatialize) Look(ears, distance);
        else open = 1;
        var near = 1 + (Nearness(distance) - 1) * Spatial;
        var loud = Volume * near * (.5f + .5f * open);
        sounding.Left = loud * MathF.Sqrt(1 - .8f * side);
        sounding.Right = loud * MathF.Sqrt(1 + .8f * side);
        sounding.Width = 1 - Spatial;
        sounding.Cut = Voice.Clear * MathF.Exp(-distance / Air) * (1 - .4f * behind) * MathF.Pow(.07f, 1 - open);
        sounding.Send = Volume * MathF.Sqrt(near);      // the place answers from all around, so distance takes less of it
    }

    float Nearness(float distance)
    {
        if (distance >= MaxDistance) return 0;
        if (distance <= MinDistance) return 1;
        var left = (MaxDistance - distance) / (MaxDistance - MinDistance);
        return Rolloff == Rolloff.Linear ? left : MinDistance / distance * MathF.Min(1, left * 4);
    }

    /// <summary>A wall muffles; a low one less, since sound bends over it.</summary>
    void Look(SceneObject ears, float distance)
    {
        if (Time.Real - looked < Glance) return;
        looked = Time.Real;
        var reach = MathF.Max(0, distance - 1);         // not into what makes the sound
        bool Free(float above)
        {
            var from = ears.Position + Vector3.UnitY * above;
            return reach == 0 || Physics.Ray(from, Vector3.Normalize(Position - from), reach, SceneSound.Walls) == null;
        }
        open = Free(0) ? 1 : Free(1.5f) ? .6f : 0;
    }
}
