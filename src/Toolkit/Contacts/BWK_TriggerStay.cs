namespace Brindle.Toolkit;

/// <summary>Tells in each physics step who of those its policy lets through is in the zone on its object.</summary>
public sealed class BWK_TriggerStay : Component
{
    public BWK_Policy Policy;
    public BWKEventSceneObject TriggerStay;

    protected override void OnTriggerStay(Contact contact)
    {
        if (Policy != null && !Policy.Find(contact.Other.Object)) TriggerStay.Raise(contact.Other.Object);
    }
}
