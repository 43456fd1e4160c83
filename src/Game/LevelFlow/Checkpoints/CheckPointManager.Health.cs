/*
 * Opens the health part of the checkpoint's screen from one reading of the player's health, and on
 * a boost writes the full value and then sets button, bars, backdrop and text itself, since
 * nothing here watches the health.
 */
namespace Brindle.Game;

// How the player is at a checkpoint, and what can be done about it.
public sealed partial class CheckPointManager
{
    static Color red => Color.Parse("red");
    static Color yellow => Color.Parse("yellow");
    static Color green => Color.Parse("green");

    /// <summary>The checkpoint's screen shows the player's health.</summary>
    public bool HealthOffer;

    public void OpenHealthOffer()
    {
        Screens.CheckPointOfferRoot.Active = true;
        // The offer's root is already on by now, so without HealthOffer the screen still opens,
        // only with its health part left untouched.
        if (!HealthOffer) return;
        Screens.CheckPointOfferHealthRoot.Active = true;
        var health = Player._health;
        foreach (var slider in Screens.CheckPointOfferHealthBars) (slider.Min, slider.Max, slider.Value) = (0, health.Max, health.HealthAi);

        // Divided as float to keep the fraction: 30 of 100 gives .3, so the low backdrop and the
        // milder red line; 15 of 100 is critical, and exactly .4 counts as normal.
        var share = (float)health.HealthAi / health.Max;
        Screens.HealthBackgroundCheckPoint.Sprite = share < .4f ? Screens.LowHealthBackgroundCheckPoint : Screens.NormalHealthBackgroundCheckPoint;
        if (share < .2f) Say("Critical Health!!!", red);
        else if (share < .4f) Say("You are low on Health!", red);
        else Say("Current Health:", yellow);
        Screens.BoostHealthButtonRoot.Active = health.HealthAi < health.Max;
    }

    /// <summary>Fills the player's health, at once: the bars follow.</summary>
    public void BoostHealth()
    {
        Screens.BoostHealthButtonRoot.Active = false;
        var health = Player._health;
        // Health is full from here on; only the screen's sliders below take half a second to show
        // it.
        health.HealthAi = health.Max;
        if (health.Bar01 != null) health.Bar01.Value = health.Max;
        if (health.Bar02 != null) health.Bar02.Value = health.Max;
        foreach (var slider in Screens.CheckPointOfferHealthBars) slider.SlideTo(health.Max, .5f);
        // No share is worked out again, as full health is above both limits.
        Screens.HealthBackgroundCheckPoint.Sprite = Screens.NormalHealthBackgroundCheckPoint;
        Say("Health Boosted!", green);
    }

    static void Say(string text, Color color)
    {
        Screens.CheckPointOfferHealthText.Value = text;
        Screens.CheckPointOfferHealthText.Color = color;
    }
}
