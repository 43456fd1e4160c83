/*
 * Checks which calls a phone gets for a haptic, depending on its kind, its SDK level and what its
 * hardware can do. Told starts a run on a phone described in JSON, lets it vibrate and returns the
 * calls in order. Android goes from predefined effects at level 29 to haptic feedback, and if that
 * isn't given, to a plain vibration.
 */
namespace QuillmoorGames.Tests;

public class VibratorTests
{
    static string[] Told(Action vibrate, string phone, string config = "")
    {
        Play.Start("{}", null, ("assets/Config/PhoneConfig", $$"""{ "PhoneConfig": { {{phone}} } }"""), ("assets/Config/VibratorConfig", $$"""{ "VibratorConfig": { {{config}} } }"""));
        Play.Frame();
        vibrate();
        // Presets have steps with delays, such as the 0.5 seconds below, so time must pass before
        // the calls are read.
        Loop.Advance(1);
        return [.. Phone.SDK.Told];
    }

    /// <summary>Each phone does the best it can.</summary>
    [Theory]
    [InlineData("\"Kind\": \"Android\", \"SdkLevel\": 29", "createPredefined(0)")]
    [InlineData("\"Kind\": \"Android\", \"SdkLevel\": 28", "performHapticFeedback(1, 2)")]
    [InlineData("\"Kind\": \"Android\", \"SdkLevel\": 28, \"GivesFeedback\": false, \"HasAmplitudeControl\": false", "performHapticFeedback(1, 2) createOneShot(150, 255)")]
    [InlineData("\"Kind\": \"Android\", \"SdkLevel\": 25, \"GivesFeedback\": false", "performHapticFeedback(1, 2) vibrate(150)")]
    [InlineData("\"Kind\": \"Android\", \"SdkLevel\": 25, \"GivesFeedback\": false, \"HasVibrator\": false", "performHapticFeedback(1, 2)")]
    [InlineData("\"Kind\": \"Ios\"", "impact(Medium)")]
    [InlineData("", "")]
    public void A_haptic_is_felt_on_every_phone(string phone, string expected) =>
        Assert.Equal(expected, string.Join(" ", Told(() => Vibrator.Vibrate(VibrationType.Medium), phone)));

    [Fact]
    public void Presets_play_as_the_settings_say_and_end_when_haptics_are_switched_off()
    {
        const string phone = "\"Kind\": \"Android\"";
        Assert.Equal(["createPredefined(2)", "createPredefined(5)"], Told(() => Vibrator.VibratePreset(VibrationPreset.Success), phone));
        // The settings replace both the steps of a preset and the effect behind a type: one step,
        // Soft, now plays Android's double click, which is 1.
        Assert.Equal(["createPredefined(1)"], Told(() => Vibrator.VibratePreset(VibrationPreset.Success), phone, """
            "AndroidVibrationPresetFallbacks": { "Success": [{ "VibrationType": "Soft", "Delay": 0.5 }] }, "AndroidVibrationEffectFallbacks": { "Soft": "EFFECT_DOUBLE_CLICK" }
            """));
        // The first step is played at once; switching haptics off must cancel those still to come.
        Assert.Equal(["createPredefined(5)"], Told(() =>
        {
            Vibrator.VibratePreset(VibrationPreset.Error);
            Vibrator.Enabled = false;
        }, phone));
        // Level 25 can't set amplitudes, so only the timings are passed on. -1 means no repeat.
        Assert.Equal(["vibrate(10 20, -1)"], Told(() => VibrationEffect.VibrateWaveform([10, 20], [100, 200], -1), phone + ", \"SdkLevel\": 25"));
        // Amplitudes end at 255. The check holds even here, where the phone left from the last run
        // is at level 25.
        Assert.Throws<ArgumentOutOfRangeException>(() => VibrationEffect.VibrateOneShot(100, 256));
    }
}
