namespace Brindle.Game;

/// <summary>
/// Stands on every character that wears what the stores sell. Below a player it becomes his body; elsewhere it is only looked at.
/// Either way it asks for the weapon with which the level begins.
/// </summary>
[Order(-9999)]
public sealed class CharacterAssigner : Component
{
    public StoreProductSpawnerBridge storeProductSpawnerBridge;
    public Animator animator;
    public SceneObject? knife;

    /// <summary>Of the arm with the weapon. The player's own follows his weapon; see <see cref="PlayerManager.ArmIKShoulderAngle"/>.</summary>
    public ArmSolver? armIK;

    /// <summary>How far its elbow is lifted where he is only looked at, in degrees; or nobody lifts it there.</summary>
    public float showcaseArmIKSwivelOffset;
    public bool disableArmIKOnShowcase;

    /// <summary>How he moves there, if that differs.</summary>
    public AnimatorController? storeIdleAnimator;

    /// <summary>With the kind of weapon, which is also the store's type.</summary>
    public EventList<string> AwakeSpawnGunEvent;

    protected override void OnCreated()
    {
        armIK?.Swivel = showcaseArmIKSwivelOffset;
        var player = Object.GetAbove<PlayerManager>();
        if (player != null)
        {
            storeProductSpawnerBridge.playerManager = player;
            (player._animator, player.Knife, player._armIK) = (animator, knife, armIK);
        }
        else
        {
            player = Scenes.First<PlayerManager>();
            armIK?.Enabled = !disableArmIKOnShowcase;
            animator.Controller = storeIdleAnimator ?? animator.Controller;
        }
        AwakeSpawnGunEvent.Raise($"{player?._playerGunStartType ?? PlayerManager.PlayerGunType.Pistols}");
    }
}
