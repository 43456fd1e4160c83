namespace Brindle.Game;

/// <summary>The parts of a message's template. Each message uses what it has.</summary>
public sealed class ScreenAssigner : Component
{
    // A message comes in two styles, of which one is shown.
    public SceneObject? NormalMessage, MissionMessage;
    public Text? MessageNormal, MessageMission;

    public Image? _Image01, _Image02, _Image03, _Image04, _Image05;
    public Text? Text01, Text02, Text03, Text04, Text05;
    public Button? _Button1, _Button2, _Button3, _Button4, _Button5;
    public Sprite? _Sprite01, _Sprite02, _Sprite03, _Sprite04, _Sprite05, _Sprite06, _Sprite07, _Sprite08, _Sprite09, _Sprite010;
    public SceneObject? _Panel01, _Panel02, _Panel03, _Panel04, _Panel05, _Panel06, _Panel07, _Panel08, _Panel09, _Panel10;
}
