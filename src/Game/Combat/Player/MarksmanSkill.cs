namespace Brindle.Game;

/// <summary>A skill, and what it makes of the marksman. All that he has learned add up.</summary>
public sealed class MarksmanSkill : BWK_SkillData
{
    // ---- So many percent more
    public float ReloadSpeed, WalkSpeed;

    /// <summary>How much more each bullet does, and a head shot on top of that.</summary>
    public float Damage, HeadDamage;

    /// <summary>That he can show himself before bullets hit him.</summary>
    public float CoverTime;

    /// <summary>Coins for head shots.</summary>
    public float Bounty;

    // ---- His health
    /// <summary>Percent of each hit that he doesn't feel.</summary>
    public float Shield;

    /// <summary>Comes back at each waypoint, on top of what everybody gets there.</summary>
    public int Healing;

    /// <summary>Once in a level, what would kill him leaves him this share of his health, in percent.</summary>
    public int SecondWind;

    /// <summary>His bullets go through one head into another.</summary>
    public bool MultiKill;
}
