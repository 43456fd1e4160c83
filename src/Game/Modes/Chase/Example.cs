namespace Brindle.Game;

/// <summary>For whoever places crash points: tells when one is near.</summary>
public sealed class Example : Component
{
    public float m_Radius = 10;
    public SceneObject? m_Transform;

    protected override void OnStep()
    {
        foreach (var collider in Physics.Overlap((m_Transform ?? Object).Position, m_Radius))
            if (collider.Object.Tag == "CrashPoint") Log.Say("Crash is in the radius");
    }
}
