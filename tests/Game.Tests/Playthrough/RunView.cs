using Brindle.Game;
namespace Brindle.Tests;

/// <summary>What a player would frown at: on his way from place to place a view that whirls round, or that something close fills, and in fights people who slide.</summary>
sealed class RunView
{
    const float Whirl = 100, Within = .8f;              // degrees, seconds
    const float Close = 2.5f, Much = .25f, Long = .5f;  // metres, of the picture, seconds

    const float Far = 2, Creeps = .3f;                   // metres, and metres a second below which legs stand still

    readonly Dictionary<EnemyController, (Vector3 At, float Slid)> people = [];
    readonly Queue<(double At, Vector3 Way)> looks = [];
    (PlayerManager? Player, int Number) goal;
    float full;

    public SortedSet<string> Faults { get; } = [];

    /// <summary>Once after each frame.</summary>
    public void Watch(PlayerManager player)
    {
        WatchGoal();
        WatchPeople();
        if (player.CurrentPlayerTrigger is not { IsPlayerExit: true, Vehicle: false } || player.isLastBulletFired || GManager.instance.Cutaway is { ActiveInScene: true } || !GManager.instance.InFight)
        {
            looks.Clear();
            full = 0;
            return;
        }
        var eye = player._mainCamera;
        var look = eye.Object.Forward with { Y = 0 };
        looks.Enqueue((Time.Real, look));
        while (looks.Peek().At < Time.Real - Within) looks.Dequeue();
        if (Angles.Between(looks.Peek().Way, look) > Whirl) Tell("whirls round");
        if (Filled(eye) > Much) full += Time.Delta;
        if (full > Long) Tell("is full of something close");

        void Tell(string fault) => Faults.Add($"The view {fault} after {Scenes.Current.Name}'s {player.CurrentPlayerTrigger!.Object.Name}");
    }

    /// <summary>Who is told how many he has to beat has to beat so many, or more who came to help them.</summary>
    void WatchGoal()
    {
        var hub = GManager.instance;
        if (hub.IsLevelFailed) goal = default;
        if (!hub.InFight && !hub.IsLevelCompleted || hub.hideKillNumbers || hub._uiManager.KillNumberText.Value.Split('/') is not [var felled, var all]) return;
        var now = (hub._playerManager, int.Parse(all));
        if (now._playerManager == goal.Player && now.Item2 < goal.Number) Faults.Add($"{Scenes.Current.Name} asks for {now.Item2} instead of {goal.Number}");
        if (hub.IsLevelCompleted && felled != all) Faults.Add($"{Scenes.Current.Name} is won with {felled} of {all}");
        goal = now;
    }

    /// <summary>A step aside is none: it is short, and their feet take it. Nor is it to be taken back, as a boss is who has got away.</summary>
    void WatchPeople()
    {
        foreach (var one in GManager.instance._enemyLevelManager._allEnemyList)
        {
            var (at, slid) = people.GetValueOrDefault(one, (one.Position, 0));
            var step = Vector3.Distance(at, one.Position);
            var slides = one.IsThere && step is > 0 and < Far && one._animator["Move"] < Creeps && one.Object.GetAbove<Vehicle>() == null;
            people[one] = (one.Position, slides ? slid + step : 0);
            if (slid > Far) Faults.Add($"{one.Object.Name} slides in {Scenes.Current.Name}");
        }
    }

    /// <summary>The ground doesn't count.</summary>
    static float Filled(Camera eye)
    {
        const int columns = 9, rows = 5;
        var hits = 0f;
        for (var spot = 0; spot < columns * rows; spot++)
        {
            var (from, way) = eye.Ray(new Vector2((spot % columns + .5f) / columns - .5f, (spot / columns + .5f) / rows - .5f) * Canvas.Size);
            if (Physics.Ray(from, way, Close, Layers.Of("Default", "Props")) is { Normal.Y: < .7f }) hits++;
        }
        return hits / (columns * rows);
    }
}
