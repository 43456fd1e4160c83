namespace Brindle.Game;

/// <summary>Tells of kills in quick succession and of other turns of the fight.</summary>
public sealed class ComboManager : Component
{
    static Color green => Color.Parse("green");
    static Color orange => Color.Parse("ember");
    static Color yellow => Color.Parse("yellow");

    public Sprite? Side, TimeSprite, StarSprite, TopSprite, BodySprite, LegSprite, TargetSprite;

    /// <summary>Seconds from the first kill of a streak to its last.</summary>
    public float timeForCombo = 3, timeBodyForCombo = 3;

    // ---- What is said: one of each list, with the streak's time for <timetext>
    public string[] HeadShot1Text, HeadShot2Text, HeadShot3Text;
    public string[] BodyKill1Text, BodyKill2Text, BodyKill3Text;
    public string[] BodyShotText, LegShotText;
    public string[] LostAStarText, LastSecondsText, LostStealthStarText, MultiKillText;

    /// <summary>Three kills in a row.</summary>
    public SimpleAudioEvent? _ComboSound;

    readonly Streak headShots = new(), bodyKills = new();
    readonly HashSet<string> said = [];
    double warned;                                      // until then there is something that matters more than praise

    sealed class Streak
    {
        public int Kills;
        public float Time;

        public void Reset() => (Kills, Time) = (0, 0);

        public void Pass(float seconds, float limit)
        {
            if (Kills == 0) return;
            Time += seconds;
            if (Time > limit) Reset();
        }
    }

    protected override void OnFrame()
    {
        headShots.Pass(Time.Delta, timeForCombo);
        bodyKills.Pass(Time.Delta, timeBodyForCombo);
    }

    public void ResetCombo() => headShots.Reset();
    public void ResetBodyCombo() => bodyKills.Reset();

    /// <summary>A kill by a head shot.</summary>
    public void EnemyShot() => Kill(headShots, HeadShot1Text, HeadShot2Text, HeadShot3Text, TopSprite, Side);
    public void EnemyBodyShotCombo() => Kill(bodyKills, BodyKill1Text, BodyKill2Text, BodyKill3Text, BodySprite, null);

    void Kill(Streak streak, string[] first, string[] second, string[] third, Sprite? icon, Sprite? atThird)
    {
        streak.Kills++;
        if (streak.Kills == 1) Praise(first, icon, null, 1, Color.White, Color.White);
        else if (streak.Kills == 2) Praise(second, icon, null, 1.3f, Color.White, Color.White);
        else
        {
            Praise(third, icon, atThird, 2, Color.White, Color.White);
            _ComboSound?.Play(GManager.instance._playerManager.Object);
            streak.Reset();
        }
    }

    public void BodyShot() => Praise(BodyShotText, BodySprite, null, 1, green, Color.White);
    public void LegShot() => Praise(LegShotText, LegSprite, null, 1, orange, Color.White);
    public void LostAStar() => Warn(LostAStarText, StarSprite, StarSprite);
    public void LastTenSeconds() => Warn(LastSecondsText, TimeSprite, null);

    /// <summary>It costs little, and often comes with a good shot: so that is praised, and this only noted.</summary>
    public void AlarmStartWarn() => GManager.instance.NoteOnScreenUI(TextReturn(LostStealthStarText), TargetSprite);

    public void MultiKill() => Praise(MultiKillText, TopSprite, TopSprite, 2.5f, yellow, yellow);

    void Warn(string[] texts, Sprite? left, Sprite? right)
    {
        const float seconds = 2.5f;
        warned = Time.Now + seconds;
        Say(texts, left, right, seconds, yellow, yellow);
    }

    void Praise(string[] texts, Sprite? left, Sprite? right, float seconds, Color leftColor, Color rightColor)
    {
        if (Time.Now >= warned) Say(texts, left, right, seconds, leftColor, rightColor);
    }

    void Say(string[] texts, Sprite? left, Sprite? right, float seconds, Color leftColor, Color rightColor) =>
        GManager.instance.SendMessageScreenUI(TextReturn(texts), left, right, seconds, new(0, -300, 0), leftColor, rightColor);

    /// <summary>The first of a list comes first, since it says what has happened. Nothing comes again before the others have had their turn.</summary>
    public string TextReturn(string[] texts)
    {
        var first = !texts.Any(said.Contains);
        if (texts.All(said.Contains)) said.ExceptWith(texts);
        var text = first ? texts[0] : Chance.Pick([.. texts.Where(text => !said.Contains(text))]);
        said.Add(text);
        return text.Replace("<timetext>", $"{headShots.Time:F1}s");
    }
}
