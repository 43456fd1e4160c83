namespace Brindle.Game;

/// <summary>A figure that rises to be shot at. It can be hit again and again.</summary>
public sealed class PVPTargetDummy : Component, IFallingTarget
{
    public BWK_Health health;

    /// <summary>What rises, turned about its foot, and the part of it that counts like a head.</summary>
    public SceneObject Plate, Head;
    public SimpleAudioEvent? RiseSound;

    static readonly Quaternion down = Angles.Turn(new Vector3(88, 0, 0));

    Tween? moving;

    /// <summary>It lies there, or is about to.</summary>
    public bool fell { get; private set; }

    protected override void OnStarted() => health.Dead += Die;

    public void Rise()
    {
        Turn(Quaternion.Identity, Ease.BackOut, lies: false);
        RiseSound?.Play(Object);
    }

    public void Fall() => Turn(down, Ease.BounceOut, lies: true);

    void Turn(Quaternion to, Ease ease, bool lies)
    {
        fell = lies;
        foreach (var zone in Plate.GetAllBelow<Collider>()) zone.Enabled = !lies;
        moving?.Kill();
        moving = Plate.TurnLocalTo(to, .4f).With(ease);
    }

    public void HealthDecreased(int damage) => health.HealthDecrease(damage);
    public bool IsHead(SceneObject part) => part == Head;

    void Die()
    {
        Fall();
        health.HealthAi = health.Max;
        if (GManager.instance.scenePvpManager is { } match && match != null) match.TargetDummyKilled(this);
    }
}
