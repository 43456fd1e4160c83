namespace Brindle.Game;

/// <summary>Puts a template below its object as soon as it is loaded.</summary>
public sealed class LoadWithAddress : Component
{
    /// <summary>The template's path.</summary>
    public string address = "";

    protected override void OnStarted() => Template.Load(address).Then(template =>
    {
        if (template == null) Log.Error($"Asset for {address} failed to load.");
        else if (Object != null) template.Make(parent: Object);
    });
}
