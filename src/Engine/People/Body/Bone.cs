namespace Brindle;

/// <summary>
/// What the parts of a person hang on. Elbows and knees turn half as far as the limb below them, so sleeves bend like a hose. What hangs
/// on hair, scarf, pack and skirts swings; see <see cref="Sway"/>. Hems and the front of skirts lie on raised thighs; see <see cref="Drape"/>.
/// </summary>
public enum Bone
{
    Ground, Hips, Belly, Chest, Neck, Head, Eyes, BrowL, BrowR, MouthL, MouthR,
    UpperArmL, ElbowL, ForearmL, HandL, IndexL, IndexTipL, FingersL, FingerTipsL, ThumbL, ThumbTipL,
    UpperArmR, ElbowR, ForearmR, HandR, IndexR, IndexTipR, FingersR, FingerTipsR, ThumbR, ThumbTipR,
    ThighL, KneeL, ShinL, FootL, ToesL,
    ThighR, KneeR, ShinR, FootR, ToesR,
    Hair, Scarf, Pack, SkirtL, SkirtR, SkirtFrontL, SkirtFrontR,
    Hem, HemL, HemR, HemSideL, HemSideR,
    Weapon, Magazine, Slide, Prop,
}
