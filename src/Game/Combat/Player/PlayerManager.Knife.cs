namespace Brindle.Game;

// Somebody who has not noticed him can be taken down with the knife.
public sealed partial class PlayerManager
{
    const int Strokes = 2;

    EnemyController? KnifeSelectedEnemyController;
    bool knifeOffered;
    Action? forgetKnifeTarget;

    /// <summary>Strokes so far.</summary>
    public int KnifeSelectedIndex { get; private set; }

    /// <summary>He has chosen to: whom he goes for knows nothing yet.</summary>
    public bool BringsKnife => wayTo is { Knife: true, EnemyController._isDead: false };
    public bool MayUseKnife => knifeOffered && KnifeSelectedEnemyController is { FightsPlayer: false } || CurrentPlayerTrigger is { HoldsEnemy: true };

    /// <summary>The target stands at the waypoint after this one, and keeps him here until it is dealt with. Who is about to hold somebody goes on to the next one by himself.</summary>
    void PrepareKnife(PlayerTrigger here)
    {
        if (here.Knife || Roster._playerTrigger.ElementAtOrDefault(_playerTriggerIndex + 1) is not { Knife: true, EnemyController: { _isDead: false } target } ahead) return;
        KnifeSelectedEnemyController = target;
        here.Await(target);

        void Shot()
        {
            ForgetKnifeTarget();
            Log.Say($"Enemy Knife Dead :{here.Object.Name}");
            if (CurrentPlayerTrigger != here)
            {
                LetGo();                                // somebody else was quicker, as when a barrel explodes
                return;
            }
            _playerTriggerIndex++;                      // there is nothing left to do there
            ahead.SwitchOff();
            if (wayTo == ahead) GoNextPoint();          // he was on his way there
        }
        void Killed()
        {
            ForgetKnifeTarget();
            Log.Say($"Enemy Knife Dead :{here.Object.Name}");
            here.Forget(target);
        }

        target.EnemyDeadEvent += Shot;
        target.KilledByKnifeEvent += Killed;
        target.KnifeSelectedEvent += GoNextPoint;
        forgetKnifeTarget = () =>
        {
            target.EnemyDeadEvent -= Shot;
            target.KilledByKnifeEvent -= Killed;
            target.KnifeSelectedEvent -= GoNextPoint;
            OfferKnife(false);
        };
        OfferKnife(!AlarmStart);
    }

    /// <summary>The target carries a mark, and the button chooses it. Once it is warned, that is over.</summary>
    void OfferKnife(bool offered)
    {
        knifeOffered = offered;
        KnifeSelectedEnemyController?.KnifeIcon?.Active = offered;
    }

    public void ForgetKnifeTarget()
    {
        forgetKnifeTarget?.Invoke();
        forgetKnifeTarget = null;
    }

    /// <summary>Chooses the target while it is ahead, and strikes when it is held.</summary>
    public void KnifeButtonFunc()
    {
        if (KnifeSelectedEnemyController is not { _isDead: false } target) return;
        if (BringsKnife) return;
        if (CurrentPlayerTrigger is not { Knife: true }) target.SelectedForKnife();
        else if (KnifeSelectedIndex < Strokes)
        {
            target._animator.Trigger("Knife");
            _animator?.Trigger("Knife");
        }
    }

    /// <summary>Called by the clip at the end of each stroke.</summary>
    public void KnifeAnimEndEventFunc()
    {
        if (++KnifeSelectedIndex != Strokes || KnifeSelectedEnemyController is not { _isDead: false } target) return;
        target.KilledByKnife();
        LetGo();
    }

    /// <summary>Nobody is held any more.</summary>
    void LetGo()
    {
        _animator?.TakeBack("Knife");
        _animator?.Play("move", .35f);
        SwitchGunWithKnife(false);
        SetArmIk(1, false);
    }

    public void SwitchGunWithKnife(bool knife)
    {
        Knife?.Active = knife;
        Rifle?.Active = !knife;
    }
}
