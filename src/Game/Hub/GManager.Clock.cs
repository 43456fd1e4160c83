namespace Brindle.Game;

// The level's clock, and the stars that are lost to it and to alarms.
public sealed partial class GManager
{
    static Color Red => Color.Parse("red");

    public LevelTimer _levelTimer;
    public bool TimerOn, StarSystemOn;

    /// <summary>Also for who goes on after a loss: the next star falls as soon as it would have. Otherwise the stars begin anew with the clock.</summary>
    public bool LostStarsStayLost;

    // ---- Score matches have a clock of their own, and no stars
    public bool HasClock => TimerOn && currentChapterType != ChapterTypeNames.PVP;
    public bool HasStars => StarSystemOn && currentChapterType != ChapterTypeNames.PVP;

    /// <summary>Ten seconds are left, and the three star times from the first to the last.</summary>
    public SimpleAudioEvent? Timer02Sound, Timer03Sound, Timer04Sound, Timer05Sound;

    /// <summary>Whole seconds so far.</summary>
    public int TimerCache { get; private set; }
    public bool IsTimeStarted { get; private set; }
    public bool IsTimeOver { get; private set; }

    int playedBefore;                                   // seconds until he was revived
    readonly List<Tween> starTweens = [];
    Color timerColor;
    double clockMatters;                                // until then it is there for who aims, too
    Routine? clock;

    LevelTimeData LevelTime => TimesOf(SC_GlobalLevelIndex) ?? (_levelTimer.InEachRound ? TimesOf(MissionSettings.InFirstRound) : null) ?? _levelTimer.LevelTimeDataDefault;
    LevelTimeData? TimesOf(int number) => Array.Find(_levelTimer.LevelTimeData, level => level.LevelNumber == number);

    public int ReturnLevelMaxTime() => LevelTime.MaxTime;
    public int ReturnLevelStarTime1() => LevelTime.StarTime1;
    public int ReturnLevelStarTime2() => LevelTime.StarTime2;
    public int ReturnLevelStarTime3() => LevelTime.StarTime3;

    public void TimerStartFunc()
    {
        if (!HasClock) return;
        playedBefore = TimerCache = 0;
        (_playerManager._StarEarnFromLevel, _playerManager._StarEarnFromStealth) = (3, 1);
        ResetTopStars();
        StartClock();
    }

    /// <summary>For who goes on after a loss. Before the first kill that mustn't be worse than to begin anew, which is free.</summary>
    void RestartClock()
    {
        if (!LostStarsStayLost || _playerManager._TotalKills == 0) TimerStartFunc();
        else if (HasClock) StartClock();
    }

    void StartClock()
    {
        TimerReset();
        TimeStart.Raise();
        _uiManager.TimerText.Value = "0";
        _uiManager.TopStarsTimeBar.Fill = 1;
        MarkStars();
        IsTimeStarted = true;
        if (!_MissionSettings.Tutorial) clock = Run(TimeringNow());        // who is learning has all the time
    }

    /// <summary>The seconds that count for the stars.</summary>
    int Played => playedBefore + TimerCache;

    /// <summary>A star falls when the bar gets to its mark.</summary>
    void MarkStars()
    {
        var level = LevelTime;
        foreach (var (mark, time) in _uiManager.TopStarsMarks.Zip([level.StarTime1, level.StarTime2]))
        {
            var left = 1 - (float)(time - Played) / level.MaxTime;
            mark.Active = left < 1;
            mark.Get<Place>()?.At = new(left * mark.Parent!.Get<Place>()!.Size.X, 0);
        }
    }

    public void TimerPause()
    {
        clock?.Stop();
        IsTimeStarted = false;
    }

    /// <summary>The last bullet flies: only the people in its way go on.</summary>
    public void HoldStill()
    {
        TimerPause();
        Vehicle.StopAll();
    }

    public void TimerReset()
    {
        TimerPause();
        (playedBefore, TimerCache) = (Played, 0);
        IsTimeOver = false;
    }

    /// <summary>Counts the fight's seconds, as the world has them without slow motion: that gives no extra time, and neither slow frames nor a checkpoint's screen take any away.</summary>
    IEnumerator<Wait> TimeringNow()
    {
        for (var passed = 0.0; IsTimeStarted;)
        {
            yield return Wait.Frame;
            if (Time.Scale > 0 && InFight) passed += Time.Delta / Time.Scale;
            if (passed < .9999) continue;
            passed--;
            Tick(LevelTime);
        }
    }

    void Tick(LevelTimeData level)
    {
        TimerCache++;
        _uiManager.TimerText.Value = $"{TimerCache}";
        _uiManager.TopStarsTimeBar.Fill = 1 - (float)TimerCache / level.MaxTime;
        if (TimerCache >= level.MaxTime)
        {
            TimeOver.Raise();
            LevelFailed("Time Over");
            IsTimeOver = true;
            return;
        }
        if (TimerCache == level.MaxTime - 10)
        {
            Flash(Timer02Sound);
            _comboManager.LastTenSeconds();
        }
        if (Played == level.StarTime3) Flash(Timer05Sound);
        if (Played == level.StarTime2) LoseTimeStar(1, Timer04Sound);
        if (Played == level.StarTime1) LoseTimeStar(2, Timer03Sound);
    }

    void Flash(SimpleAudioEvent? sound)
    {
        clockMatters = Time.Now + 3;
        sound?.Play(_playerManager._mainCamera.Object);
        _uiManager.TimerImageBackground.ColorTo(timerColor, .4f).From(Red);
    }

    /// <summary>So many are left.</summary>
    void LoseTimeStar(int left, SimpleAudioEvent? sound)
    {
        _playerManager._StarEarnFromLevel = left;
        Flash(sound);
        _comboManager.LostAStar();
        DropStarAnimation(_uiManager.TopStars[left].Object);
    }

    /// <summary>The rating of the time so far.</summary>
    public int CalculateStarValue() => Played switch
    {
        var time when time <= LevelTime.StarTime1 => 3,
        var time when time <= LevelTime.StarTime2 => 2,
        var time when time <= LevelTime.StarTime3 => 1,
        _ => 0,
    };

    // ---- The stars at the top of the screen

    void DropStarAnimation(SceneObject star)
    {
        Keep(Tween(() => 0f, degrees => star.LocalRotation = Angles.Turn(new Vector3(0, 0, degrees)), 360, 2).With(Ease.Linear).Repeat(how: Loops.Onward));
        Keep(star.ScaleTo(star.LocalScale, .5f).From(star.LocalScale * 2).With(Ease.BackOut).Then(() =>
        {
            Keep(star.MoveLocalTo(star.LocalPosition - 300 * Vector3.UnitY, .5f).With(Ease.BackIn));
            Keep(star.ScaleTo(Vector3.Zero, .5f).With(Ease.BackIn).Then(() => star.Active = false));
        }));

        void Keep(Tween tween) => starTweens.Add(tween);
    }

    void ResetTopStars()
    {
        foreach (var tween in starTweens) tween.Kill();
        starTweens.Clear();
        foreach (var star in _uiManager.TopStars.Select(image => image.Object))
        {
            star.Active = true;
            star.LocalRotation = Quaternion.Identity;
            star.LocalScale = Vector3.One;
            star.LocalPosition = star.LocalPosition with { Y = 0 };
        }
    }

    // ---- The star for not being noticed

    /// <summary>Somebody opens fire, or calls the others.</summary>
    public void LoseStealthStar()
    {
        if (!HasPlayer || _playerManager._StarEarnFromStealth != 1) return;
        _musicManager.StopMusic(StartScreenTrack);
        _playerManager._StarEarnFromStealth = 0;
        _playerManager.StealthPercentage = (int)_playerManager.CalculateStealthPercentage();
        if (_MissionSettings.IsAmbush || _playerManager.CurrentPlayerTrigger is { Vehicle: true }) return;          // they knew all along
        _storyController.EndOpening();                  // it may just be saying that nobody has noticed him
        if (!_MissionSettings.HasStealthStar) return;
        _comboManager.AlarmStartWarn();
        Timer05Sound?.Play(_playerManager._mainCamera.Object);
    }

    /// <summary>An alarm while the last bullet flies comes too late.</summary>
    public void AlarmStart()
    {
        HearShot();
        if (HasPlayer && !_playerManager.LastBulletMoving) LoseStealthStar();
    }
}
