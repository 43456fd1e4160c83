namespace Brindle.Game;

// From where one sees the last bullet fly, and him fall whom it strikes.
public sealed partial class PlayerManager
{
    const float Lens = .25f;                            // metres that a camera keeps from walls
    const float Nearest = .35f;                         // of its distance from the bullet
    const float Ground = .7f;                           // what looks up so much is no wall
    const float FallDistance = 3.1f, FallsBack = 1.1f, Beside = 3.4f, Close = .9f, Open = 9;
    const float Aside = 10;                             // degrees that it looks past who will fall, where only one side of him is open
    const float Down = 25;                              // degrees that it looks down, for each metre that it is higher a metre away
    const float Between = .75f;                         // once it has turned round it looks so far from the bullet to who will fall: both are in the picture

    /// <summary>Washing and panes, too.</summary>
    static Layers Hiding => Solid | Layers.Of("Glass");

    /// <summary>Upwards and to the left: where things beside him would fill the picture.</summary>
    static readonly Vector3[] frame = [.. from up in new[] { -15f, 0, 15 } from left in new[] { -31f, -20, -10, 10, 20, 31 } select new Vector3(up, left, 0)];

    /// <summary>To which side the camera turns round the bullet, in degrees, and how much higher than it for each metre. The first ones look best.</summary>
    static readonly (float Turn, float Rise)[] sides = [.. from rise in new[] { 0, .12f, .25f } from turn in new[] { -175f, 175, -160, 160 } select (turn, rise)];

    /// <summary>Where a view is tried, as shares of a lens to its side: between the outer ones a post would hide.</summary>
    static readonly float[] lenses = [-1, -.4f, .4f, 1];

    static SceneObject? Eye(SceneObject bullet) => bullet.Children.ElementAtOrDefault(1)?.Children.FirstOrDefault();

    /// <summary>What is called with the flight's time, from 0 to 1: the camera first looks back at him, then ahead, comes nearer, and falls back before the bullet strikes. It takes the side that has most room, and from which the target is seen.</summary>
    Action<float> Accompany(SceneObject bullet, EnemyController target, Func<float, Vector3> way)
    {
        if (Eye(bullet) is not { } eye) return _ => { };
        var (before, near, behind, reach) = (eye.LocalPosition, new Vector3(0, .04f, -.26f), new Vector3(0, .16f, -1.25f), 1f);
        var aside = 0f;
        var chosen = sides.MaxBy(side => new[] { .15f, .3f, .45f, .6f, .75f, .9f, .97f }.Sum(time => Room(time, side)));
        Stand(.75f, chosen);
        aside = Aside * (FreeWays(eye.Position, eye.Rotation, Open, side: 1) - FreeWays(eye.Position, eye.Rotation, Open, side: -1)) / (frame.Length / 2);
        Stand(0, chosen);
        return time =>
        {
            Stand(time, chosen);
            var off = eye.Position - bullet.Position;
            var free = Physics.Ray(bullet.Position, off, off.Length() + Lens, Hiding) is { } wall ? (wall.Distance - Lens) / off.Length() : 1;
            reach = Math.Clamp(free, Nearest, MathF.Min(reach + Time.Delta * 2, 1));            // no wall may come between it and the bullet
            eye.LocalPosition *= reach;
        };

        void Stand(float time, (float Turn, float Rise) side)
        {
            bullet.Position = way(time);
            var turned = Easing.Of(RotationCurve, MathF.Min(time / .75f, 1));
            eye.Parent!.LocalRotation = Angles.Turn(side.Turn * turned);
            var place = time < .7f ? Vector3.Lerp(before, near, Easing.Of(CameraZCurve, time / .7f))
                : Vector3.Lerp(near, behind, Easing.Of(Ease.QuadIn, MathF.Min((time - .7f) / .26f, 1)));          // or it would end within the target's arms
            eye.LocalPosition = place + Vector3.UnitY * (place.Length() * side.Rise);
            LookUp(eye, target, MathF.Max(Between * MathF.Pow(turned, 4), (Easing.Of(MoveCurve, time) - Noticed) / (1 - Noticed)), down: side.Rise * Down, aside);
        }

        int Room(float time, (float Turn, float Rise) side)
        {
            Stand(time, side);
            if (Physics.Line(bullet.Position, eye.Position, Hiding) != null || Physics.Overlap(eye.Position, Lens, Hiding).Count > 0) return 0;
            return FreeWays(eye.Position, eye.Rotation, Close) + (Physics.Line(eye.Position, target.Head.Position, Hiding) == null ? frame.Length : 0);
        }
    }

    /// <summary>Of a view's directions, those in which nothing is so near, but for the ground; or only of its left (1) or right (-1).</summary>
    static int FreeWays(Vector3 place, Quaternion look, float near, float ground = 1, int side = 0) =>
        frame.Count(way => way.Y * side >= 0 && (Physics.Ray(place, Vector3.Transform(-Vector3.UnitZ, look * Angles.Turn(way)), near, Hiding) is not { } hit || hit.Normal.Y >= ground));

    /// <summary>The camera looks at the bullet, or by a share of the way from there to his face, which may have moved meanwhile, or past it.</summary>
    static void LookUp(SceneObject eye, EnemyController target, float share, float down, float aside)
    {
        eye.LocalRotation = Angles.Turn(new Vector3(-down, 180, 0));
        eye.Rotation = Quaternion.Slerp(eye.Rotation, Angles.Look(target.Head.Position - eye.Position), share) * Angles.Turn(aside * share);
    }

    /// <summary>From where one sees the last one lie: nothing that he loses shall fall before the lens.</summary>
    public Vector3? Onlooker { get; private set; }

    /// <summary>The camera draws back to where nothing hides who falls, and keeps its eye on him. If a wall is in its way it is there at once.</summary>
    void WatchFall(SceneObject eye, EnemyController target, Vector3 push)
    {
        var (feet, back) = (target.Position, Vector3.Normalize(push with { Y = 0 }));
        Vector3[] shown = [feet + Vector3.UnitY * 1.2f, feet + Vector3.UnitY * .25f, feet + back * FallsBack + Vector3.UnitY * .25f];
        var places = from aside in new[] { 0f, 25, -25, 50, -50, 80, -80, 115, -115, 150, -150 }
                     from rise in new[] { .9f, 1.7f, 2.6f }
                     select feet - Vector3.Transform(back, Angles.Turn(aside)) * FallDistance + Vector3.UnitY * rise;
        var to = places.MaxBy(Sees);
        Onlooker = to;
        if (!Free(eye.Position, to)) (eye.Position, eye.Rotation) = (Vector3.Lerp(to, shown[0], .25f), Angles.Look(Middle() - to));
        var (from, turn) = (eye.Rotation, 0f);
        eye.MoveTo(to, 3).With(Ease.CubicOut).OnStep(() => eye.Rotation = Quaternion.Slerp(from, Angles.Look(Middle() - eye.Position), turn = MathF.Min(turn + Time.Delta * 2.5f, 1)));

        // Of who lies there one wants to see the feet as well
        Vector3 Middle() => target.Ragdoll is { Fallen: true } body ? (body.Bodies.First().Position + target.Head.Position) / 2 : target.Head.Position;

        // Each of these places with some room to both sides, also from half-way there, nothing large beside them in the picture, and a free way there
        int Sees(Vector3 place)
        {
            if (Physics.Overlap(place, Lens, Hiding).Count > 0) return 0;
            var side = Vector3.Normalize(Vector3.Cross(place - feet, Vector3.UnitY)) * Lens;
            var half = (eye.Position + place) / 2;
            var seen = shown.Sum(at => lenses.Count(share => Free(at + side * share, place + side * share)) + lenses.Count(share => Free(at + side * share, half + side * share)));
            var look = Angles.Look(shown[1] - place);
            return seen * frame.Length + FreeWays(place, look, Beside, Ground) + (Free(eye.Position, place) ? frame.Length / 2 : 0);
        }

        static bool Free(Vector3 at, Vector3 place) => Physics.Line(at, place, Hiding) == null;
    }
}
