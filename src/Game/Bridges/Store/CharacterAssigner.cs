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
    public ArmSolver? armIK;

    /// <summary>With the kind of weapon, which is also the store's type.</summary>
    public EventList<string> AwakeSpawnGunEvent;

    protected override void OnCreated()
    {
        var player = Object.GetAbove<PlayerManager>();
        if (player != null)
        {
            storeProductSpawnerBridge.playerManager = player;
            (player._animator, player.Knife, player._armIK) = (animator, knife, armIK);
        }
        else player = Scenes.First<PlayerManager>();
        AwakeSpawnGunEvent.Raise($"{player?._playerGunStartType ?? PlayerManager.PlayerGunType.Pistols}");
    }
}
