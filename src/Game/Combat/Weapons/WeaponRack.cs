namespace Brindle.Game;

/// <summary>Puts plain weapons into the player's hands where no store does.</summary>
public sealed class WeaponRack : Component
{
    static readonly string[] kinds = ["finch", "marten", "heron"];

    PlayerManager player;

    protected override void OnCreated()
    {
        player = Get<PlayerManager>()!;
        player.SpawnWeaponOrder += names => Put(names[0]);
        var equipped = GManager.instance._storeEquippedProductValuesBridge.equippedProductDatas;
        if (equipped.Count > 0) return;
        foreach (var (kind, name) in kinds.Index())
            equipped.Add(new() { storeType = $"{(PlayerManager.PlayerGunType)kind}", productName = name, level = 1, maxLevel = 10, templateNames = [name] });
    }

    protected override void OnStarted() => Put(kinds[(int)player._playerGunStartType]);

    void Put(string name)
    {
        var weapon = Assets.Get<HeldWeapon>("weapons/" + name);
        var hands = player.FpsHandsRoot.GetBelow<BWK_FpsManager>(inactive: true)!;
        var (hand, held) = (Template.Find("weapons/hand")!.Make(parent: hands.SpawnPoint), Template.Find("weapons/held")!.Make(parent: player._animator!.Object));
        foreach (var item in (ReadOnlySpan<SceneObject>)[hand, held])
        {
            item.Get<InHand>()!.Weapon = weapon!;
            item.Children[0].LocalPosition = weapon!.Muzzle;
        }
        player.Rifle?.Destroy();
        player.Rifle = held;
        player.AssignFPSHands(hand);
        player.WeaponChanged(held.Get<Weapon>()!);
        player.PlayerWeaponDamageAssigned();
    }
}
