namespace Brindle.Toolkit;

/// <summary>Tells which objects of one tag enter and leave the zone on its object.</summary>
public sealed class BWK_TriggerTag : Component
{
    public string Tag = "";
    public BWKEventSceneObject TriggerEnter, TriggerExit;

    protected override void OnTriggerBegin(Contact contact)
    {
        if (contact.Other.Object.Tag == Tag) TriggerEnter.Raise(contact.Other.Object);
    }

    protected override void OnTriggerEnd(Contact contact)
    {
        if (contact.Other.Object.Tag == Tag) TriggerExit.Raise(contact.Other.Object);
    }

    public void DebugTest() => Log.Say("Trigger Test: " + Object.Name);
}
