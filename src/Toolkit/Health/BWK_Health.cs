namespace Brindle.Toolkit;

/// <summary>Decides how much the <see cref="BWK_Health"/> beside it has.</summary>
public interface IGivesHealth;

/// <summary>
/// The hit points of whatever can be hurt. All damage and healing goes through here; <see cref="Dead"/> is raised once each
/// time they run out.
/// </summary>
public sealed class BWK_Health : Component
{
    const int Usual = 100;

    /// <summary>For enemies the level's number decides it instead.</summary>
    public int Max = Usual;
    public int Min;

    /// <summary>The share that hits leave, however strong they are.</summary>
    public float Spared;

    /// <summary>Without it no damage is taken.</summary>
    public BWK_Diffuculty Diffuculty;
    public bool ResetOnEnable, ResetOnStart = true;
    public int _Health;

    /// <summary>The second one follows later, to show what a hit took.</summary>
    public Slider? Bar01, Bar02;
    public float Bar1AnimSpeed, Bar2AnimSpeed = .3f, Bar02Delay = .4f;

    /// <summary>Before the first frame.</summary>
    public EventList AfterInitialized;
    public EventList Dead;
    public EventList TakeDamage;

    /// <summary>Raised by a hit with what is left.</summary>
    public BWKEventInt TakeDamageWithValue;

    /// <summary>Raised by a hit with its strength, before the difficulty counts.</summary>
    public BWKEventInt HealthDecreaseValue;
    public BWKEventInt HealthAdded;

    /// <summary>Raised by hits and healing with what there is now; the other one as a share from 0 to 1.</summary>
    public BWKEventInt GetCurrentHealth;
    public BWKEventFloat GetCurrentHealthNormalized;

    /// <summary>Whether hits have taken all that they can for now.</summary>
    public bool IsSpared => Spared > 0 && _Health <= Floor;

    int Floor => Spared > 0 ? (int)(Max * Spared) : Min;

    bool dying;

    public bool isDead { get; set; }

    /// <summary>Setting it tells nobody and neither kills nor revives: that waits for the next hit or healing.</summary>
    public int HealthAi { get => _Health; set => _Health = Clamp(value); }

    protected override void OnRead()
    {
        if (Max != Usual && Get<IGivesHealth>() is { } giver) throw new FormatException($"Max does nothing here: {giver.GetType().Name} sets it");
    }

    protected override void OnEnabled()
    {
        if (ResetOnEnable) _Health = Max;
        isDead = false;
    }

    protected override void OnStarted()
    {
        if (ResetOnStart) _Health = Max;
        SetBars();
        AfterInitialized.Raise();
    }

    public void HealthDecrease(int value)
    {
        if (Diffuculty == null)
        {
            Log.Error($"{this}: assign the difficulty of the game, or nothing can hurt it.");
            return;
        }
        _Health = Math.Max(Clamp(_Health - (long)(value * Diffuculty.DifficultyResult())), Math.Min(_Health, Floor));
        HealthDecreaseValue.Raise(value);
        TakeDamage.Raise();
        TakeDamageWithValue.Raise(_Health);
        GetCurrentHealth.Raise(_Health);
        UpdateNormalized();
        BarAnim();
        CheckDeadOrNot();
    }

    /// <summary>Whether a hit of that strength would be the last.</summary>
    public bool DiesBy(int value) => Spared == 0 && (int)(value * Diffuculty.DifficultyResult()) >= _Health - Min;

    public void HealthIncrease(int addHealth)
    {
        _Health = Clamp((long)_Health + addHealth);
        HealthAdded.Raise(addHealth);
        GetCurrentHealth.Raise(_Health);
        UpdateNormalized();
        CheckDeadOrNot();
    }

    public void Kill()
    {
        Spared = 0;
        HealthDecrease(100000);
    }

    public void Increase10Health() => HealthIncrease(10);
    public void Decrease10Health() => HealthDecrease(10);

    public void UpdateNormalized() =>
        GetCurrentHealthNormalized.Raise(Max == Min ? 0 : BWK_Math.Remap(_Health, Min, Max, 0, 1));

    /// <summary>Raises <see cref="Dead"/> if that is due. Its listeners may hurt or revive the fallen.</summary>
    public void CheckDeadOrNot()
    {
        if (dying) return;
        if (!Down) isDead = false;
        else if (!isDead)
        {
            dying = true;
            Dead.Raise();
            dying = false;
            isDead = Down;
        }
    }

    bool Down => _Health <= Min || Max <= Min;

    int Clamp(long health) => health >= Max ? Max : (int)Math.Max(health, Min);

    // ---- Bars

    /// <summary>Fills the bars at the end of the frame, when all who change the health or its bars are done.</summary>
    public void SetBars() => Run(Filling());

    IEnumerator<Wait> Filling()
    {
        yield return Wait.EndOfFrame;
        initForBar();
    }

    public void initForBar()
    {
        Fill(Bar01);
        Fill(Bar02);
    }

    void Fill(Slider? bar)
    {
        if (bar != null) (bar.Max, bar.Value) = (Max, _Health);
    }

    /// <summary>Lets them follow the health. Whatever an event brings along doesn't matter.</summary>
    public void BarAnim(float value = 0)
    {
        if (Bar01 != null) Bar01.SlideTo(_Health, Bar1AnimSpeed);
        if (Bar02 != null) Bar02.SlideTo(_Health, Bar2AnimSpeed).After(Bar02Delay);
    }

    /// <summary>From red over yellow to green, for 0 to 100 percent.</summary>
    public static Color GetHealthBarColor(float percent)
    {
        var green = MathF.Min(MathF.Pow(percent / 100, 2), 1);
        return new(1 - green, green, 0);
    }

    // ---- To see what an event brings

    public void OnPrint(string text) => Log.Say(text);
    public void OnPrintFloat(float value) => Log.Say($"Float Value : {value}");
}
