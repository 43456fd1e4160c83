namespace Brindle.Game;

/// <summary>Puts plain weapons into the player's hands where no store does, in the order of a store.</summary>
public sealed class WeaponRack : Component
{
    /// <summary>By kind: pistol, rifle, sniper rifle.</summary>
    public string[] Weapons = ["finch", "marten", "heron"];

    PlayerManager player;

    protected override void OnCreated()
    {
        player = Get<PlayerManager>()!;
        player.SpawnWeaponOrder += Put;
        var equipped = GManager.instance._storeEquippedProductValuesBridge.equippedProductDatas;
        if (equipped.Count > 0) return;
        foreach (var (kind, name) in Weapons.Index())
            equipped.Add(new() { storeType = $"{(PlayerManager.PlayerGunType)kind}", productName = name, level = 1, maxLevel = 10, templateNames = [$"weapons/{name}", $"weapons/{name} in hand"] });
    }

    protected override void OnStarted()
    {
        var name = Weapons[(int)player._playerGunStartType];
        Put([$"weapons/{name}", $"weapons/{name} in hand"]);
    }

    /// <summary>The weapon as others see it, and as the player does.</summary>
    void Put(List<string> templates)
    {
        var seen = Template.Find(templates[0])!.Make(parent: player._animator!.Object);
        var held = Template.Find(templates[1])!.Make(parent: player.FpsHandPos);
        player.Rifle?.Destroy();
        player.Rifle = seen;
        player.WeaponChanged(seen.Get<Weapon>()!);
        player.AssignFPSHands(held);
        player.PlayerWeaponDamageAssigned();
    }
}
