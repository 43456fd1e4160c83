namespace Brindle.Toolkit;

/// <summary>Lets whatever bumps into its object hurt the unit that it belongs to, with a pause after each hit.</summary>
public sealed class BWK_DamageGetter : Component
{
    /// <summary>Counts where there is none on its object or above.</summary>
    public BWK_Damageble? _Damageble;

    /// <summary>Seconds until it can be hit again, in real time.</summary>
    public float DelayForSecondDamage = .3f;

    /// <summary>The tag of what can hit it.</summary>
    public string Tag = "Player";
    public EventList<SceneObject> GetDamage;

    bool paused;

    protected override void OnEnabled() => paused = false;
    protected override void OnStarted() => _Damageble = Object.GetAbove<BWK_Damageble>() ?? _Damageble;

    protected override void OnContactBegin(Contact contact)
    {
        var other = contact.Other.Object;
        if (paused || other.Tag != Tag || _Damageble == null) return;
        _Damageble.Damage(other, contact.Point, contact.Normal);
        GetDamage.Raise(other);
        if (Running) Run(Pause());
    }

    IEnumerator<Wait> Pause()
    {
        paused = true;
        yield return Wait.RealSeconds(DelayForSecondDamage);
        paused = false;
    }
}
