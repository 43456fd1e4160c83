namespace Brindle.Tests;

partial class Whim
{
    /// <summary>One of the buttons that the player sees, but for some. Tells which, if there is one.</summary>
    public Control? Press(Func<Control, bool> but)
    {
        var seen = Display.Now.Items.Select(item => item.Control).OfType<Control>().Where(control => control.Interactable && !but(control)).Distinct().ToList();
        if (seen.Count == 0) return null;
        var chosen = Pick(seen);
        Tell($"{chosen.Object}");
        Input.MoveTo(new(chosen.Position.X, chosen.Position.Y));
        Play.Press(Key.MouseLeft);
        return chosen;
    }
}
