namespace QuillmoorGames;

/// <summary>What the phone does when its own buttons are touched.</summary>
public static class HapticFeedback
{
    const int NewestWithFlags = 32, IgnoreGlobalSetting = 2;

    /// <summary>Tells whether anything was felt.</summary>
    public static bool Feedback(HapticFeedbackConstants constant)
    {
        try { return Phone.SdkLevel > NewestWithFlags ? Phone.PerformHapticFeedback((int)constant) : Phone.PerformHapticFeedback((int)constant, IgnoreGlobalSetting); }
        catch (Exception e)
        {
            e.Log("Error occurred while calling \"performHapticFeedback\"");
            return false;
        }
    }
}

/// <summary>The same on phones of the other sort.</summary>
public static class TapticEngine
{
    public static bool CanVibrate => Phone.Kind == PhoneKind.Ios;

    public static void Impact(ImpactFeedback feedback) => Phone.Vibrate(feedback == ImpactFeedback.Selection ? "selection" : "impact", feedback);
    public static void Notify(NotificationFeedback feedback) => Phone.Vibrate("notification", feedback);
}
