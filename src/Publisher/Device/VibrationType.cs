namespace QuillmoorGames;

public enum VibrationType { Soft, Selection, Light, Medium, Rigid, Heavy }
public enum VibrationPreset { Warning, Error, Success }

/// <summary>One haptic of several, so many real seconds after the one before.</summary>
public record struct VibrationSequence(VibrationType VibrationType, float Delay)
{
    public VibrationType VibrationType = VibrationType;
    public float Delay = Delay;
}

// What phones of one sort call them

public enum ImpactFeedback { Soft, Selection, Light, Medium, Rigid, Heavy }
public enum NotificationFeedback { Warning, Error, Success }

// And those of the other, with their numbers there

public enum VibrationEffectConstants { EFFECT_CLICK = 0, EFFECT_DOUBLE_CLICK = 1, EFFECT_TICK = 2, EFFECT_HEAVY_CLICK = 5 }

public enum HapticFeedbackConstants
{
    LONG_PRESS = 0, VIRTUAL_KEY = 1, KEYBOARD_TAP = 3, KEYBOARD_PRESS = 3, CLOCK_TICK = 4, CONTEXT_CLICK = 6, KEYBOARD_RELEASE = 7, VIRTUAL_KEY_RELEASE = 8,
    TEXT_HANDLE_MOVE = 9, GESTURE_START = 12, GESTURE_END = 13, CONFIRM = 16, REJECT = 17,
}

public enum VibrationEffectCompositionConstants
{
    PRIMITIVE_CLICK = 1, PRIMITIVE_THUD, PRIMITIVE_SPIN, PRIMITIVE_QUICK_RISE, PRIMITIVE_SLOW_RISE, PRIMITIVE_QUICK_FALL, PRIMITIVE_TICK, PRIMITIVE_LOW_TICK,
}
