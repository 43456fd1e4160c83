namespace Brindle.Tests;

partial class Whim
{
    /// <summary>One of the buttons that the player sees, but for some; mostly one that nothing covers. Tells which, if there is one.</summary>
    public Control? Press(Func<Control, bool> but)
    {
        var seen = Display.Now.Items.Select(item => item.Control).OfType<Control>().Where(control => control.Interactable && !but(control)).Distinct().ToList();
        if (seen.Count == 0) return null;
        var chosen = Pick(seen);
        for (var tries = 0; tries < 8 && !Meets(chosen); tries++) chosen = Pick(seen);
        if (!chosen.Running) return null;
        Tell($"{chosen.Object}");
        Input.MoveTo(new(chosen.Position.X, chosen.Position.Y));
        Play.Press(Key.MouseLeft);
        return chosen;
    }

    static bool Meets(Control control)
    {
        if (!control.Running) return false;
        Input.MoveTo(new(control.Position.X, control.Position.Y));
        Play.Frame();
        return control.Hovered;
    }
}
