namespace Brindle;

/// <summary>What clips move of a person. The bones follow from these: legs reach for the feet, arms for the hands, hands for the weapon.</summary>
enum BodyPart { Hips, Belly, Chest, Head, HandL, HandR, FootL, FootR, Weapon, Magazine, Slide, Prop, Brows, Eyes, Mouth }
