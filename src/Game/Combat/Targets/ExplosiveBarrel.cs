/*
 * A barrel burns after a hit, explodes once and passes the blast on. Hits enter through OnHit,
 * which raises OnDamage and, with countdownAfterHit set, starts a timer that ends in Explode;
 * other code can also call Explode directly. Explode first strikes the colliders in its radius,
 * then raises its event, makes effects, throws fragments and removes what is left. Neighbouring
 * barrels explode inside that first step, so a chain runs within a single call.
 */
namespace Brindle.Game;

/// <summary>Blows up when its health runs out, with all that stands near and every barrel beside it.</summary>
public sealed class ExplosiveBarrel : Component
{
    const float FragmentSeconds = 5, BurnSeconds = 4, Scatter = 3, PushPerMetre = .25f;

    public float explosionForce = 10, explosionRadius = 10, upwardsModifier = 3;
    public Layers layerMask = Layers.All;
    public SceneObject? barrelModel;
    public bool disableBarrelModelAfterExplosion = true, disableBarrelObjectAfterExplosion = true;
    /// <summary>
    /// Seconds until the whole object is destroyed, not merely switched off; the model is destroyed
    /// without this delay.
    /// </summary>
    public float barrelObjectDisableTime = 5;
    public Template? explosionEffect, burnEffect;
    public SceneObject? explosionEffectSpawnPoint;
    public bool burnKilledObjects = true, burnFragmentObjects = true;

    /// <summary>A hit lights it, and so much later it goes off.</summary>
    public bool countdownAfterHit;
    public float countdownTime = 3;
    public Template? countdownEffect;
    public SceneObject? countdownEffectSpawnPoint;

    public SimpleAudioEvent? _explosionSound;
    public List<Template> explodingFragments = [];
    public EventList OnDamage, OnExplode;

    readonly List<SceneObject> spawnedCountdownEffects = [];
    readonly HashSet<EnemyController> checkedEnemies = [];
    /// <summary>
    /// The first is set once the fuse burns or the blast begins, the second only when the blast
    /// begins.
    /// </summary>
    bool explodeQueued, exploding;

    static PlayerManager Player => GManager.instance._playerManager;

    public bool exploded { get; private set; }

    public void OnHit() => Light(effect => effect.Make(parent: countdownEffectSpawnPoint ?? Object));
    public void OnHit(Vector3 hitPoint, Vector3 hitNormal) => Light(effect => effect.Make(hitPoint, Angles.Look(hitNormal)));

    /// <summary>
    /// Each hit adds another burning effect, but only the first sets the timer: with 3 seconds,
    /// hits at 0 and 2 still end in a blast at 3.
    /// </summary>
    void Light(Func<Template, SceneObject> burn)
    {
        if (exploded) return;
        OnDamage.Raise();
        if (!countdownAfterHit) return;
        if (countdownEffect != null) spawnedCountdownEffects.Add(burn(countdownEffect));
        if (explodeQueued) return;
        explodeQueued = true;
        Call(Explode, countdownTime);
    }

    public void Explode()
    {
        if (exploding) return;
        // Both must be set before the loop below: a neighbour that explodes in turn finds this
        // barrel in its own radius, and would otherwise call back without end.
        exploding = explodeQueued = true;
        foreach (var near in Physics.Overlap(Position, explosionRadius, layerMask)) Strike(near);
        OnExplode.Raise();
        explosionEffect?.Make(parent: explosionEffectSpawnPoint ?? Object);
        foreach (var effect in spawnedCountdownEffects) effect.Destroy();
        if (disableBarrelObjectAfterExplosion) Object.Destroy(barrelObjectDisableTime);
        if (disableBarrelModelAfterExplosion) barrelModel?.Destroy();
        if (Get<Collider>() is { } collider) collider.Enabled = false;
        foreach (var fragment in explodingFragments) Throw(fragment);
        _explosionSound?.Play(Object);
        exploded = true;
        Player.SeeBlast(Position);
        Object.Tag = "";                                // what stays of it is shot at like any other thing
    }

    void Strike(Collider near)
    {
        switch (near.Object.Tag)
        {
            // One whose fuse already burns is left to its own timer.
            case "ExplosiveBarrel" when near.Object.GetAbove<ExplosiveBarrel>() is { explodeQueued: false } other:
                other.Explode();
                break;
            // An enemy can have several colliders in range; the set lets only the first one hurt
            // him.
            case "EnemyCollider" when near.Object.GetAbove<EnemyController>() is { _isDead: false } enemy && checkedEnemies.Add(enemy):
                Hurt(enemy, near);
                break;
            case "BreakableGlass" when near.Object.GetAbove<BreakableGlass>() is { } glass:
                glass.Break(near.Position, near.Position - Position);
                break;
        }
        near.Object.GetAbove<Body>()?.Explode(explosionForce, Position, explosionRadius, upwardsModifier);
    }

    /// <summary>Nobody survives but a boss.</summary>
    void Hurt(EnemyController enemy, Collider at)
    {
        var push = (at.Position - Position) * PushPerMetre + Vector3.UnitY;
        var health = enemy._health;
        if (!enemy.isBoss) enemy.Finish(push, at.Position, Player);
        else enemy.GetDamage(push, at.Position, health.HealthAi - health.Max / 10 > 0 ? health.Max / 10 : health.HealthAi - 1, Player);
        if (burnKilledObjects) burnEffect?.Make(parent: at.Object).Destroy(BurnSeconds);
    }

    void Throw(Template fragment)
    {
        var piece = fragment.Make(BWK_Math.GetPositionAroundObject(Position + Vector3.UnitY * .5f, Scatter / 3), Rotation);
        piece.Destroy(FragmentSeconds);
        // The push needs a body, so a fragment without one gets it here.
        var body = piece.Get<Body>() ?? piece.Add<Body>();
        body.Explode(explosionForce, Position, explosionRadius, upwardsModifier);
        if (burnFragmentObjects) burnEffect?.Make(parent: piece);
    }
}
