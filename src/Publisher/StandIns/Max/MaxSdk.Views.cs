using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames;

static partial class MaxSdk
{
    static readonly PerRun<Dictionary<string, MaxView>> views = new(() => []);         // by their units

    public static void CreateBanner(string unit, BannerPosition position) => Create("CreateBanner", MaxSdkCallbacks.Banner, unit, "BANNER", new(unit, position, 320, 50));
    public static void CreateBanner(string unit, float x, float y) => Create("CreateBanner", MaxSdkCallbacks.Banner, unit, "BANNER", new(unit, new Vector2(x, y), 320, 50));
    public static void CreateMRec(string unit, BannerPosition position) => Create("CreateMRec", MaxSdkCallbacks.MRec, unit, "MREC", new(unit, position, 300, 250));

    public static void SetBannerExtraParameter(string unit, string name, string value) => SDK.Hear("SetBannerExtraParameter", unit, name, value);
    public static void SetBannerBackgroundColor(string unit, Color color) => SDK.Hear("SetBannerBackgroundColor", unit, color);
    public static void SetBannerCustomData(string unit, string data) => SDK.Hear("SetBannerCustomData", unit, data);
    public static void SetMRecCustomData(string unit, string data) => SDK.Hear("SetMRecCustomData", unit, data);
    public static void SetBannerPlacement(string unit, string placement) => With("SetBannerPlacement", unit, view => view.Placement = placement, placement);
    public static void SetMRecPlacement(string unit, string placement) => With("SetMRecPlacement", unit, view => view.Placement = placement, placement);
    /// <summary>
    /// The layout follows at once, but a picture already on the screen keeps its size until the
    /// view is shown again or gets its next ad.
    /// </summary>
    public static void SetBannerWidth(string unit, float width) => With("SetBannerWidth", unit, view => view.Width = width, width);

    public static void ShowBanner(string unit) => With("ShowBanner", unit, view => Show(MaxSdkCallbacks.Banner, view));
    public static void ShowMRec(string unit) => With("ShowMRec", unit, view => Show(MaxSdkCallbacks.MRec, view));
    public static void HideBanner(string unit) => With("HideBanner", unit, view => view.Hide());
    public static void HideMRec(string unit) => With("HideMRec", unit, view => view.Hide());
    public static void DestroyBanner(string unit) => With("DestroyBanner", unit, Destroy);
    public static void DestroyMRec(string unit) => With("DestroyMRec", unit, Destroy);

    /// <summary>From the upper left corner of the screen.</summary>
    public static (float X, float Y, float Width, float Height) GetBannerLayout(string unit) => views.Value.GetValueOrDefault(unit)?.Layout ?? default;

    /// <summary>
    /// The call is logged even if the unit has no view; then nothing else happens.
    /// </summary>
    static void With(string call, string unit, Action<MaxView> act, params ReadOnlySpan<object?> values)
    {
        SDK.Hear(call, [unit, .. values]);
        if (views.Value.TryGetValue(unit, out var view)) act(view);
    }

    static void Create(string call, MaxAdCallbacks tell, string unit, string format, MaxView view)
    {
        SDK.Hear(call, unit, view.Place);
        // Without this the old picture would stay on the screen with nothing left to take it away.
        if (views.Value.Remove(unit, out var old)) old.Hide();
        // Must come before Fill: a unit without a delay answers within that call, and would be
        // dropped there as a view that is gone.
        views.Value[unit] = view;
        Fill(tell, format, view);
    }

    /// <summary>A banner gets a new ad now and then, and each is paid for that is seen.</summary>
    static void Fill(MaxAdCallbacks tell, string format, MaxView view) => Load(tell, view.Unit, format, ad => view.Ad = ad, () =>
    {
        if (views.Value.GetValueOrDefault(view.Unit) != view) return;
        if (view.Shown) Show(tell, view);
        // The time counts from the ad's arrival: with a Refresh of 30 and a Delay of 2, a new ad
        // comes every 32 seconds. A failed load doesn't get here, so it ends the refreshing.
        if (Config.Units.GetValueOrDefault(view.Unit) is { Refresh: > 0 } settings) Refill(tell, format, view, settings.Refresh).Start();
    });

    static IEnumerator<Wait> Refill(MaxAdCallbacks tell, string format, MaxView view, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        // A hidden view is refilled as well; its ad is paid for only when it is shown.
        if (views.Value.GetValueOrDefault(view.Unit) == view) Fill(tell, format, view);
    }

    static void Show(MaxAdCallbacks tell, MaxView view)
    {
        view.Show(Config.Strip);
        // Compared by reference, since records are equal by value: two loads of a unit with the
        // same settings give equal ads, and the second would pass for paid. Hiding and showing the
        // same ad pays once.
        if (view.Ad is not { } ad || ReferenceEquals(view.Paid, ad)) return;
        view.Paid = ad;
        tell.OnAdRevenuePaidEvent.Raise(view.Unit, ad with { Placement = view.Placement });
    }

    static void Destroy(MaxView view)
    {
        view.Hide();
        // This is also what stops a load or refill still under way.
        views.Value.Remove(view.Unit);
    }
}
