namespace Brindle.Game;

// From where one sees the last bullet fly, and him fall whom it strikes.
public sealed partial class PlayerManager
{
    const float Lens = .25f;                            // metres that a camera keeps from walls
    const float Nearest = .35f;                         // of its distance from the bullet
    const float Ground = .7f;                           // what looks up so much is no wall
    const float FallDistance = 3.1f, FallsBack = 1.1f, Beside = 3.4f;

    /// <summary>Upwards and to the left: where things beside him would fill the picture.</summary>
    static readonly Vector3[] frame = [.. from up in new[] { -15f, 0, 15 } from left in new[] { -31f, -20, -10, 10, 20, 31 } select new Vector3(up, left, 0)];

    static SceneObject? Eye(SceneObject bullet) => bullet.Children.ElementAtOrDefault(1)?.Children.FirstOrDefault();

    /// <summary>The camera first looks back at him, then ahead, on the side that has more room and from which the target is seen, comes nearer, and falls back before the bullet strikes.</summary>
    void TurnAround(SceneObject bullet, Vector3 point, EnemyController target)
    {
        if (Eye(bullet) is not { } eye) return;
        var (behind, start) = (new Vector3(0, .16f, -1.25f), bullet.Position);
        var around = new[] { -175f, 175, -160, 160 }.MaxBy(turn => new[] { .45f, .6f, .75f, .9f }.Sum(part => Sees(Vector3.Lerp(start, point, part) + Vector3.Transform(behind, bullet.Rotation * Angles.Turn(turn)))));
        var metal = bullet.Children[0];
        this.Tween(() => 0f, spin => metal.LocalRotation = Angles.Turn(new Vector3(0, 0, spin)), Spin * LastBulletEffectSpeedTime, LastBulletEffectSpeedTime).With(Ease.Linear);
        eye.Parent!.TurnLocalTo(Angles.Turn(around), LastBulletEffectSpeedTime * .75f).With(RotationCurve);
        var (place, reach) = (eye.LocalPosition, 1f);
        this.Tween(() => place, Hold, new(0, .04f, -.26f), LastBulletEffectSpeedTime * .7f).With(CameraZCurve)
            .Then(() => this.Tween(() => place, Hold, behind, LastBulletEffectSpeedTime * .26f).With(Ease.QuadIn));          // or it would end within the target's arms

        int Sees(Vector3 place) => (Physics.Line(place, target.Head.Position, Solid) == null ? 1 : 0) + (Physics.Overlap(place, Lens * 2, Solid).Count == 0 ? 1 : 0);

        void Hold(Vector3 to)                           // no wall may come between it and the bullet
        {
            place = to;
            if (bullet == null) return;
            var way = eye.Parent!.ToWorld(to) - bullet.Position;
            var free = Physics.Ray(bullet.Position, way, way.Length() + Lens, Solid) is { } wall ? (wall.Distance - Lens) / way.Length() : 1;
            reach = Math.Clamp(free, Nearest, MathF.Min(reach + Time.Delta * 2, 1));
            eye.LocalPosition = to * reach;
        }
    }

    /// <summary>Towards the end the camera looks from the bullet to his face, which may have moved meanwhile.</summary>
    static void LookUp(SceneObject eye, EnemyController target, float part)
    {
        eye.LocalRotation = Angles.Turn(180);
        if (part > Noticed) eye.Rotation = Quaternion.Slerp(eye.Rotation, Angles.Look(target.Head.Position - eye.Position), (part - Noticed) / (1 - Noticed));
    }

    /// <summary>The camera draws back to where nothing hides who falls, and keeps its eye on him. If a wall is in its way it is there at once.</summary>
    static void WatchFall(SceneObject eye, EnemyController target, Vector3 push)
    {
        var (feet, back) = (target.Position, Vector3.Normalize(push with { Y = 0 }));
        Vector3[] shown = [feet + Vector3.UnitY * 1.2f, feet + Vector3.UnitY * .25f, feet + back * FallsBack + Vector3.UnitY * .25f];
        var places = from aside in new[] { 0f, 25, -25, 50, -50, 80, -80, 115, -115, 150, -150 }
                     from rise in new[] { .9f, 1.7f, 2.6f }
                     select feet - Vector3.Transform(back, Angles.Turn(aside)) * FallDistance + Vector3.UnitY * rise;
        var to = places.MaxBy(Sees);
        if (Physics.Line(eye.Position, to, Solid) != null) (eye.Position, eye.Rotation) = (Vector3.Lerp(to, shown[0], .25f), Angles.Look(target.Head.Position - to));
        var (from, turn) = (eye.Rotation, 0f);
        eye.MoveTo(to, 3).With(Ease.CubicOut).OnStep(() => eye.Rotation = Quaternion.Slerp(from, Angles.Look(target.Head.Position - eye.Position), turn = MathF.Min(turn + Time.Delta * 4, 1)));

        // Each of these places with some room to both sides, and nothing large beside them in the picture
        int Sees(Vector3 place)
        {
            if (Physics.Overlap(place, Lens, Solid).Count > 0) return 0;
            var side = Vector3.Normalize(Vector3.Cross(place - feet, Vector3.UnitY)) * Lens;
            var seen = shown.Sum(at => (Free(at + side, place + side) ? 1 : 0) + (Free(at - side, place - side) ? 1 : 0));
            var look = Angles.Look(shown[1] - place);
            return seen * frame.Length + frame.Count(way => Physics.Ray(place, Vector3.Transform(-Vector3.UnitZ, look * Angles.Turn(way)), Beside, Solid) is not { Normal.Y: < Ground });
        }

        static bool Free(Vector3 at, Vector3 place) => Physics.Line(at, place, Solid) == null;
    }
}
