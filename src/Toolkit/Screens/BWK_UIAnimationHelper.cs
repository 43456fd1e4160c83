/*
 * Starts a tween that slides, scales or fades one part, and hands it back. Zoom, Slide and Fade
 * turn a running number into a property and leave the tween to Run. The method called picks the
 * kind, so the three switches of the options aren't read here. The variants with a speed build
 * their own options and wrap the tween in a routine.
 */
namespace Brindle.Toolkit;

/// <summary>Lets parts of a screen come and go by themselves, in the ways of <see cref="AnimationOptions"/>. A routine can wait for what it returns.</summary>
public static class BWK_UIAnimationHelper
{
    public static Tween ZoomInTween(Place part, AnimationOptions how, EventList? OnEnd = null) => Zoom(part, how, 0, 1, OnEnd);
    public static Tween ZoomOutTween(Place part, AnimationOptions how, EventList? OnEnd = null) => Zoom(part, how, 1, 0, OnEnd);
    /// <summary>
    /// With Right it begins one screen to the left of its place and moves right into it.
    /// </summary>
    public static Tween SlideInTween(Place part, AnimationOptions how, EventList? OnEnd = null) => Slide(part, how, -how.Way, default, OnEnd);

    /// <summary>Then it stands where it was, for whoever hides it.</summary>
    public static Tween SlideOutTween(Place part, AnimationOptions how, EventList? OnEnd = null) => Slide(part, how, default, how.Way, OnEnd);

    public static Tween FadeInTween(CanvasGroup group, AnimationOptions how, EventList? OnEnd = null)
    {
        // Kept for the end of the fade, which puts them back after OnEnd; until then the group
        // takes no presses but blocks them.
        var (pressed, blocks) = (group.Interactable, group.Blocks);
        (group.Interactable, group.Blocks) = (false, true);
        return Fade(group, how, 0, 1, () =>
        {
            OnEnd?.Raise();
            (group.Interactable, group.Blocks) = (pressed, blocks);
        });
    }

    public static Tween FadeOutTween(CanvasGroup group, AnimationOptions how, EventList? OnEnd = null)
    {
        (group.Interactable, group.Blocks) = (false, false);
        return Fade(group, how, 1, 0, () => OnEnd?.Raise());
    }

    // ---- The same as steps of a routine, by how much of the way they go in a second

    public static IEnumerator<Wait> ZoomIn(Place part, float Speed, EventList? OnEnd = null) => Until(() => ZoomInTween(part, At(Speed), OnEnd));
    public static IEnumerator<Wait> ZoomOut(Place part, float Speed, EventList? OnEnd = null) => Until(() => ZoomOutTween(part, At(Speed), OnEnd));
    /// <summary>
    /// FadeInTween restores at its end what it found at its start, so both are switched on first;
    /// FadeOutTween leaves them off.
    /// </summary>
    public static IEnumerator<Wait> FadeIn(CanvasGroup group, float Speed, EventList? OnEnd = null) => Until(() =>
    {
        (group.Interactable, group.Blocks) = (true, true);              // whatever a fade-out has left
        var fade = FadeInTween(group, At(Speed), OnEnd);
        group.Interactable = true;                                      // already on its way
        return fade;
    });
    public static IEnumerator<Wait> FadeOut(CanvasGroup group, float Speed, EventList? OnEnd = null) => Until(() => FadeOutTween(group, At(Speed), OnEnd));
    public static IEnumerator<Wait> SlideIn(Place part, AnimationOptions.Direction way, float Speed, EventList? OnEnd = null) => Until(() => SlideInTween(part, At(Speed, way), OnEnd));
    public static IEnumerator<Wait> SlideOut(Place part, AnimationOptions.Direction way, float Speed, EventList? OnEnd = null) => Until(() => SlideOutTween(part, At(Speed, way), OnEnd));

    /// <summary>
    /// A speed of 2 gives half a second.
    /// </summary>
    static AnimationOptions At(float speed, AnimationOptions.Direction way = default) => new() { time = 1 / speed, direction = way, ease = Ease.Linear };

    /// <summary>
    /// An iterator runs only when it is stepped, so the part stays untouched until the routine
    /// runs.
    /// </summary>
    static IEnumerator<Wait> Until(Func<Tween> begin)
    {
        yield return begin();
    }

    static Tween Zoom(Place part, AnimationOptions how, float from, float to, EventList? end) =>
        Run(part, how, there => part.Object.LocalScale = new(there), from, to, () => end?.Raise());

    static Tween Slide(Place part, AnimationOptions how, Vector2 from, Vector2 to, EventList? end)
    {
        // Both ends are offsets from where the part stands as the slide begins, so it must be in
        // its proper place by then.
        var home = part.At;
        return Run(part, how, there => part.At = home + Vector2.Lerp(from, to, there), 0, 1, () =>
        {
            // Raised before the part returns home, so that a listener can hide it while it is
            // still away.
            end?.Raise();
            part.At = home;
        });
    }

    /// <summary>
    /// An easing may overshoot, so alpha is held between 0 and 1.
    /// </summary>
    static Tween Fade(CanvasGroup group, AnimationOptions how, float from, float to, Action end) => Run(group, how, there => group.Alpha = Math.Clamp(there, 0, 1), from, to, end);

    /// <summary>
    /// Sets the first value at once, or the part would show its old state during the delay.
    /// </summary>
    static Tween Run(Component on, AnimationOptions how, Action<float> set, float from, float to, Action end)
    {
        set(from);
        return on.Tween(() => from, set, to, how.time).From(from).After(how.delay).With(how.ease).InRealTime().Then(end);
    }
}
