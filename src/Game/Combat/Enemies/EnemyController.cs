namespace Brindle.Game;

public sealed partial class EnemyController : Component;
