namespace Brindle.Game;

/// <summary>What the operator says over the radio.</summary>
public sealed partial class StoryController : Component
{
    public void SendNewMessageFromOperator(string message, float delayTime) { }
}
