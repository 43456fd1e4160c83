namespace Brindle.Game;

/// <summary>Gives a button a sound of its own.</summary>
public sealed class BWK_Button : Component
{
    public Button? _button;
    public SimpleAudioEvent? _ClickSound;

    protected override void OnEnabled()
    {
        if (_button != null) Listen(_button.OnClick, Play);
    }

    void Play() => _ClickSound?.Play(_button!.Object);
}
