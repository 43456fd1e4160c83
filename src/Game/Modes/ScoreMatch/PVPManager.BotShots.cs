namespace Brindle.Game;

// How the opponent gets his points: he rises, fires at somebody whom the player sees, and that one falls.
public sealed partial class PVPManager
{
    const float Rise = .35f, Exposed = .7f;             // seconds before his shot, and after it
    const float OwnTarget = 6, Widest = 36;             // degrees: whom the player is aiming at, and how far aside he still sees somebody

    /// <summary>What one sees of his shots, in his colour.</summary>
    public Template? botTracer;
    public SimpleAudioEvent? botShotSound;

    /// <summary>In percent: how often his hit counts double, as heads do for the player, if that doesn't take him too far.</summary>
    public float botHeadShotChance = 30;

    /// <summary>One who is to lose may draw level, but not pass. In the first matches he doesn't even draw level.</summary>
    int Limit => easy ? playerScore - 1 : playerScore;

    IEnumerator<Wait> ScoreLater(float delay, bool always)
    {
        yield return MathF.Max(delay - Rise, 0);
        if (!gameActive || !always && botScore >= Limit) yield break;
        botAnimator.Set("Target", true);
        Cancel(Duck);
        Call(Duck, Rise + Exposed);
        yield return MathF.Min(delay, Rise);
        yield return Wait.Until(() => !gameActive || Prey() != null);
        if (!gameActive || !always && botScore >= Limit || Prey() is not var (aim, fall)) yield break;

        var head = botScore + 2 <= playerScore + (WantsToWin && !easy ? botLargestLead : -1) && Chance.Of(botHeadShotChance / 100);
        ShootAt(aim);
        fall();
        botScore += head ? 2 : 1;
        ShowScores(Screens.PVPBotScoreTexts, botScore);
        ShowBotPoints(head ? 2 : 1);
    }

    void Duck() => botAnimator.Set("Target", false);

    /// <summary>Somebody in the player's view whom he isn't just aiming at; if there is none, anybody.</summary>
    (SceneObject Aim, Action Fall)? Prey()
    {
        var enemies = from post in groupedEnemies where post.Enemy is { _isDead: false } select (post.Enemy!.Head, (Action)(() => Fell(post)));
        var plates = from dummy in groupedTargetDummies where !dummy.fell select (dummy.Head, (Action)(() => Fell(dummy)));
        var all = enemies.Concat(plates).ToArray();
        if (all.Length == 0) return null;
        return all.MinBy(one => Aside(one.Head) is var aside && aside is > OwnTarget and < Widest ? aside : aside + 360);
    }

    static float Aside(SceneObject item) => Angles.Between(Player._mainCamera.Object.Forward, item.Position - Player._mainCamera.Position);

    void ShootAt(SceneObject aim)
    {
        var from = spawendBot.ToWorld(new(.12f, 1.35f, -.7f));
        spawendBot.TurnTo(Angles.Look((aim.Position - from) with { Y = 0 }), .1f);
        botShotSound?.Play(spawendBot);
        var shot = botTracer?.Make(from, Angles.Look(aim.Position - from));
        shot?.Get<EnemyBullet>()?.MoveBulletTo(aim.Position);
        shot?.Destroy(1);
    }

    void Fell(Post post)
    {
        groupedEnemies.Remove(post);                    // so that nobody else gets a point for him
        var enemy = post.Enemy!;
        enemy.Finish(Vector3.Normalize(enemy.Position - spawendBot.Position), enemy.Head.Position);
        Replace();
    }

    void Fell(PVPTargetDummy dummy)
    {
        groupedTargetDummies.Remove(dummy);
        dummy.Fall();
        if (groupedTargetDummies.Count == 0) SetUpTargetDummyGroups();
    }
}
