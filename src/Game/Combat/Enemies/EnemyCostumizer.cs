/*
 * Dresses a person by switching scene objects on and off. Each kind has an enum, a field with the
 * choice and an array, and the enum's number is the index in that array, so both must keep the
 * same order. On creation ChangeCharacter looks up readyEnemyCharacter in looks, copies that Look
 * into the fields, repaints if a colour is given, and lets SetAllChanges apply the fields through
 * one Change method for each kind. These can also be called alone after a field was altered.
 */
namespace Brindle.Game;

/// <summary>Dresses a person by showing one thing of each kind, or a look that is made up of them.</summary>
[Order(-40)]
public sealed class EnemyCostumizer : Component
{
    public enum _EnemyMasks { None, Joker, BagMask, GasMask, HockeyMask, WeldingMask }
    public enum _EnemyBags { None, Bag01, Bag02 }
    /// <summary>
    /// There is no Head09, so numbers and names part here: Head10 is index 9 and Head11 is index
    /// 10.
    /// </summary>
    public enum _EnemyHeads { None, HeadWithMash01, Head02, Head03, Head04, Head05, Head06, Head07, Head08, Head10, Head11 }
    public enum _EnemyVest { None, Vest01, Holster01 }
    public enum _EnemyPant { None, Pant01, Pant02 }
    public enum _EnemyGlass { None, Glass01, Glass02 }
    public enum _EnemyBot { None, Bot01, Bot02, Bot03 }
    public enum _EnemyShirt { None, Shirt01, Shirt02, Shirt03 }
    public enum _EnemyHands { None, Hands01, Hands02 }
    public enum _EnemyHats { None, Bruise, Helmet, Cap }
    public enum _CharacterObject { None, CustomChar01, CustomChar02, Boss, Police, Worker, Prisoner }

    /// <summary>
    /// None has no entry in looks, so ChangeCharacter leaves such a person as he is; a name added
    /// here needs an entry there to have an effect.
    /// </summary>
    public enum ReadyEnemyCharacter
    {
        None, Gang01, Gang02, Gang03, Gang04_Green, Gang05_Orange, Gang05_Yellow, Gang05_Purple, Boss01, Police, Gang06_NoMaskFace01, Worker01,
        Gang06_NoMaskFace02, Gang06_NoMaskFace03, Gang06_NoMaskFace04, Gang06_NoMaskFace05, Gang06_NoMaskFace06, Gang06_NoMaskFace07, Gang06_NoMaskFace08,
        Prisoner01, Prisoner02, Prisoner03, Prisoner04,
    }

    /// <summary>
    /// What isn't given stays 0, but for Hands01 and a Material of -1, which means no repainting.
    /// These defaults hold only when at least one argument is passed: for a struct, new() without
    /// arguments sets everything to 0, Material included.
    /// </summary>
    readonly record struct Look(_EnemyMasks Mask = 0, _EnemyBags Bag = 0, _EnemyHeads Head = 0, _EnemyVest Vest = 0, _EnemyPant Pant = 0, _EnemyGlass Glass = 0,
        _EnemyBot Bot = 0, _EnemyShirt Shirt = 0, _EnemyHands Hands = _EnemyHands.Hands01, _EnemyHats Hat = 0, _CharacterObject Character = 0, int Material = -1);

    /// <summary>
    /// Gang05_Yellow, for example, gets mask 1, hat 1, whole character 2 and colour 1 of
    /// _MaterialList; its hands are set to 0 because Hands01 would be the default. Its bag, vest
    /// and glasses at 0 are hidden, while head, pant, bot and shirt at 0 show the first entry of
    /// their arrays.
    /// </summary>
    static readonly Dictionary<ReadyEnemyCharacter, Look> looks = new()
    {
        [ReadyEnemyCharacter.Gang01] = new(_EnemyMasks.Joker, _EnemyBags.Bag01, _EnemyHeads.HeadWithMash01, 0, _EnemyPant.Pant02, 0, _EnemyBot.Bot01, _EnemyShirt.Shirt01),
        [ReadyEnemyCharacter.Gang02] = new(_EnemyMasks.HockeyMask, 0, _EnemyHeads.HeadWithMash01, _EnemyVest.Holster01, _EnemyPant.Pant02, 0, _EnemyBot.Bot03, _EnemyShirt.Shirt02),
        [ReadyEnemyCharacter.Gang03] = new(_EnemyMasks.BagMask, 0, _EnemyHeads.Head03, 0, _EnemyPant.Pant01, 0, _EnemyBot.Bot01, _EnemyShirt.Shirt01),
        [ReadyEnemyCharacter.Gang04_Green] = new(Hands: 0, Character: _CharacterObject.CustomChar01),
        [ReadyEnemyCharacter.Gang05_Orange] = new(_EnemyMasks.BagMask, Hands: 0, Hat: _EnemyHats.Bruise, Character: _CharacterObject.CustomChar02, Material: 0),
        [ReadyEnemyCharacter.Gang05_Yellow] = new(_EnemyMasks.Joker, Hands: 0, Hat: _EnemyHats.Bruise, Character: _CharacterObject.CustomChar02, Material: 1),
        [ReadyEnemyCharacter.Gang05_Purple] = new(_EnemyMasks.BagMask, Hands: 0, Hat: _EnemyHats.Bruise, Character: _CharacterObject.CustomChar02, Material: 2),
        [ReadyEnemyCharacter.Boss01] = new(Character: _CharacterObject.Boss),
        [ReadyEnemyCharacter.Police] = new(Head: _EnemyHeads.Head08, Character: _CharacterObject.Police),
        [ReadyEnemyCharacter.Gang06_NoMaskFace01] = Gang(_EnemyHeads.Head07, _EnemyPant.Pant02, _EnemyBot.Bot03, _EnemyShirt.Shirt02),
        [ReadyEnemyCharacter.Worker01] = new(Head: _EnemyHeads.Head10, Hat: _EnemyHats.Helmet, Character: _CharacterObject.Worker),
        [ReadyEnemyCharacter.Gang06_NoMaskFace02] = Gang(_EnemyHeads.Head10, _EnemyPant.Pant01, _EnemyBot.Bot03, _EnemyShirt.Shirt01) with { Glass = _EnemyGlass.Glass02 },
        [ReadyEnemyCharacter.Gang06_NoMaskFace03] = Gang(_EnemyHeads.Head04, _EnemyPant.Pant01, _EnemyBot.Bot03, _EnemyShirt.Shirt03) with { Glass = _EnemyGlass.Glass01, Hands = _EnemyHands.Hands02, Hat = _EnemyHats.Cap },
        [ReadyEnemyCharacter.Gang06_NoMaskFace04] = Gang(_EnemyHeads.HeadWithMash01, _EnemyPant.Pant02, _EnemyBot.Bot01, _EnemyShirt.Shirt02),
        [ReadyEnemyCharacter.Gang06_NoMaskFace05] = Gang(_EnemyHeads.Head04, _EnemyPant.Pant02, _EnemyBot.Bot01, _EnemyShirt.Shirt02),
        [ReadyEnemyCharacter.Gang06_NoMaskFace06] = Gang(_EnemyHeads.Head03, _EnemyPant.Pant02, _EnemyBot.Bot01, _EnemyShirt.Shirt01),
        [ReadyEnemyCharacter.Gang06_NoMaskFace07] = Gang(_EnemyHeads.Head02, _EnemyPant.Pant02, _EnemyBot.Bot01, _EnemyShirt.Shirt01),
        [ReadyEnemyCharacter.Gang06_NoMaskFace08] = Gang(_EnemyHeads.Head03, _EnemyPant.Pant02, _EnemyBot.Bot01, _EnemyShirt.Shirt02),
        [ReadyEnemyCharacter.Prisoner01] = Prisoner(_EnemyHeads.Head11),
        [ReadyEnemyCharacter.Prisoner02] = Prisoner(_EnemyHeads.Head07),
        [ReadyEnemyCharacter.Prisoner03] = Prisoner(_EnemyHeads.Head06),
        [ReadyEnemyCharacter.Prisoner04] = Prisoner(_EnemyHeads.Head03),
    };

    /// <summary>
    /// No mask, and Hands01 by default; glasses, a hat or other hands are added using with.
    /// </summary>
    static Look Gang(_EnemyHeads head, _EnemyPant pant, _EnemyBot bot, _EnemyShirt shirt) => new(Head: head, Pant: pant, Bot: bot, Shirt: shirt);
    static Look Prisoner(_EnemyHeads head) => new(Head: head, Hands: _EnemyHands.Hands02, Character: _CharacterObject.Prisoner);

    /// <summary>
    /// Its entry in looks overwrites the choices below, so alter those after ChangeCharacter, and
    /// then call SetAllChanges or the method for that kind.
    /// </summary>
    public ReadyEnemyCharacter readyEnemyCharacter;

    // ---- One by one
    public _EnemyMasks mask;
    public _EnemyBags bag;
    public _EnemyHeads head;
    public _EnemyVest vest;
    public _EnemyPant pant;
    public _EnemyGlass glass;
    public _EnemyBot bot;
    public _EnemyShirt shirt;
    public _EnemyHands hands;
    public _EnemyHats hats;
    public _CharacterObject characterObject;

    // ---- The things themselves, in the order of the names above
    public SceneObject[] _Mask = [], _Bags = [], _Heads = [], _Vest = [], _Pants = [], _Glasses = [], _Bots = [], _Shirts = [], _Hands = [], _Hats = [], _CharacterAllObjects = [];

    /// <summary>What the second of the whole characters may be painted with.</summary>
    public Color[] _MaterialList = [];

    protected override void OnCreated() => ChangeCharacter();

    /// <summary>Whoever has an outfit of his own keeps it.</summary>
    public void ChangeCharacter()
    {
        // Nothing is touched then, not even the fields. Someone without a Figure passes this test
        // and is dressed.
        if (Object.GetBelow<Figure>()?.Outfit != null) return;
        if (!looks.TryGetValue(readyEnemyCharacter, out var look)) return;
        (mask, bag, head, vest, pant, glass) = (look.Mask, look.Bag, look.Head, look.Vest, look.Pant, look.Glass);
        (bot, shirt, hands, hats, characterObject) = (look.Bot, look.Shirt, look.Hands, look.Hat, look.Character);
        // _MaterialList needs an entry for each Material used in looks, 0 to 2. For someone with a
        // Figure a shorter list throws here, with the fields already copied but nothing switched
        // yet.
        if (look.Material >= 0) Object.GetBelow<Figure>()?.Repaint("shirt", _MaterialList[look.Material]);
        SetAllChanges();
    }

    /// <summary>
    /// Reads the fields alone, not readyEnemyCharacter. The order matters only for an object that
    /// is in two arrays: the later call decides whether it is seen.
    /// </summary>
    public void SetAllChanges()
    {
        ChangeMask();
        ChangeBag();
        ChangeHead();
        ChangeVest();
        ChangePant();
        ChangeGlass();
        ChangeBot();
        ChangeShirt();
        ChangeHands();
        ChangeHats();
        ChangeCharacterEnum();
    }

    /// <summary>
    /// Entry 0 stays off even for None, which suits EnemyController.FindActiveMask: it searches
    /// from entry 1 for the mask that can fly off.
    /// </summary>
    public void ChangeMask() => ShowOrNone(_Mask, (int)mask);
    public void ChangeBag() => ShowOrNone(_Bags, (int)bag);
    public void ChangeHead() => Show(_Heads, (int)head);
    public void ChangeVest() => ShowOrNone(_Vest, (int)vest);
    public void ChangePant() => Show(_Pants, (int)pant);
    public void ChangeGlass() => ShowOrNone(_Glasses, (int)glass);
    public void ChangeBot() => Show(_Bots, (int)bot);
    public void ChangeShirt() => Show(_Shirts, (int)shirt);
    public void ChangeHands() => Show(_Hands, (int)hands);
    public void ChangeHats() => Show(_Hats, (int)hats);
    public void ChangeCharacterEnum() => Show(_CharacterAllObjects, (int)characterObject);

    /// <summary>What he can go without; of the other kinds there is always one.</summary>
    static void ShowOrNone(SceneObject[] things, int chosen) => Show(things, chosen == 0 ? -1 : chosen);

    static void Show(SceneObject[] things, int chosen)
    {
        // An index outside the array, such as the -1 from ShowOrNone, matches nothing and so hides
        // all; an empty array is passed over.
        for (var i = 0; i < things.Length; i++) things[i].Active = i == chosen;
    }
}
