namespace Brindle.Game;

// It breaks away, slides across the road, trips, and rolls over in flames: all of it ahead of the player, who passes what is left.
public sealed partial class EnemyVanController
{
    const float CrashSpeed = 25;
    const float HalfWidth = .95f, HalfHeight = .85f, Leap = 1.5f;       // of what rolls, in metres
    const int Leaps = 2;

    /// <summary>Rolls over so often, and so many metres farther, once it is there.</summary>
    public float Rolls, RollDistance = 18, RollSeconds = 1.5f;

    public SimpleAudioEvent? AccidentStartSound;

    /// <summary>While it slides.</summary>
    public SceneObject? SkidParticle;

    protected override void CrashAt(SceneObject point)
    {
        if (lastVehicle) playerVehicle.QueueStop(Body, point);
        SkidParticle?.Active = true;
        var way = (point.Position - vanModel.Position) with { Y = 0 };
        vanModel.TurnTo(Angles.Look(way) * Angles.Turn(90), way.Length() / CrashSpeed).With(Ease.QuadInOut);
        vanModel.MoveTo(vanModel.Position + way, CrashSpeed).BySpeed().With(Ease.Linear).Then(() =>
        {
            OnDeath();
            SkidParticle?.Active = false;
            AccidentParticle?.Active = true;
            if (Rolls > 0) RollOver(Vector3.Normalize(way));
        });
    }

    /// <summary>As a box does that has tripped, with its fire always upwards.</summary>
    void RollOver(Vector3 way)
    {
        var (from, upright, axis, done) = (vanModel.Position, vanModel.Rotation, Vector3.Cross(Vector3.UnitY, way), 0f);
        DeathParticle?.Active = false;
        Tween(() => done, Lie, 1, RollSeconds).With(Ease.QuadOut);

        void Lie(float share)
        {
            done = share;
            var angle = share * Rolls * MathF.Tau;
            var (sin, cos) = MathF.SinCos(angle);
            var leap = Leap * MathF.Abs(MathF.Sin(share * Leaps * MathF.PI)) * (1 - share);
            vanModel.Rotation = Quaternion.CreateFromAxisAngle(axis, angle) * upright;
            var middle = from + way * (RollDistance * share) + Vector3.UnitY * (HalfWidth * MathF.Abs(sin) + HalfHeight * MathF.Abs(cos) + leap);
            vanModel.Position = middle - Vector3.Transform(Vector3.UnitY * HalfHeight, vanModel.Rotation);
            AccidentParticle?.Rotation = Quaternion.Identity;
        }
    }
}
