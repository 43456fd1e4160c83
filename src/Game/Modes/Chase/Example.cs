namespace Brindle.Game;

/// <summary>For whoever places crash points: hang it on a vehicle, and the log tells while one of them is in reach.</summary>
public sealed class Example : Component
{
    public float m_Radius = 10;

    /// <summary>The middle of the search; without one, its own object.</summary>
    public SceneObject? m_Transform;

    protected override void OnStep()
    {
        foreach (var collider in Physics.Overlap((m_Transform ?? Object).Position, m_Radius))
            if (collider.Object.Tag == EnemyVehicle.CrashPoint) Log.Say("Crash is in the radius");
    }
}
