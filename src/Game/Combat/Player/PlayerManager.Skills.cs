namespace Brindle.Game;

// What he has learned.
public sealed partial class PlayerManager
{
    MarksmanSkill[] skills = [];
    float coverTimeShare = 1;                           // worked out once: it counts in every frame
    bool hadSecondWind;

    /// <summary>Seconds that he can show himself before bullets hit him.</summary>
    float CoverTime => Hub.CoverTime * Roster.CoverTimeShare * coverTimeShare * (Tutorial && !knowsCover ? Patience : 1);

    // ---- Compared with others
    public float Swiftness => More(skill => skill.WalkSpeed);

    /// <summary>What he is paid for a head shot.</summary>
    public float Bounty => More(skill => skill.Bounty);

    /// <summary>When the level begins: until then he may be learning.</summary>
    void RecallSkills()
    {
        skills = [.. Hub._skillTreeManager?.Completed.OfType<MarksmanSkill>() ?? []];
        coverTimeShare = More(skill => skill.CoverTime);
        MultiKill |= skills.Any(skill => skill.MultiKill);
        _agent.Speed *= Swiftness;
    }

    float More(Func<MarksmanSkill, float> percent) => 1 + skills.Sum(percent) / 100;

    /// <summary>Half of what he lacks comes back: at each new place, and where content says that the worst is over. Who is learning begins each fight unhurt.</summary>
    public void Recover()
    {
        var lost = _health.Max - _health.HealthAi;
        var gained = Tutorial ? lost : Math.Min((lost + 1) / 2 + skills.Sum(skill => skill.Healing), lost);
        if (gained <= 0 || _health.isDead) return;
        _health.HealthIncrease(gained);
        _health.BarAnim();
        Screens.HealthGained.Value = $"+{gained}";
        Screens.HealthGained.Object.Active = false;     // it may still show the last one
        Screens.HealthGained.Object.Active = true;
        Screens.RecoverHint.Active = GManager.FirstTime("Recovered");
    }

    /// <summary>Whether he gets up again from what would have killed him.</summary>
    bool TakeSecondWind()
    {
        var share = skills.Sum(skill => skill.SecondWind);
        if (hadSecondWind || share == 0) return false;
        hadSecondWind = true;
        _health.HealthAi = _health.Max * share / 100;
        _health.HealthDecrease(0);
        Hub.SendMessageTitle("Second Wind", false, 1);
        return true;
    }
}
