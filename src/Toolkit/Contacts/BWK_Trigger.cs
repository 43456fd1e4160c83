namespace Brindle.Toolkit;

/// <summary>Tells who enters the zone on its object, and if there is a policy, who leaves it.</summary>
public sealed class BWK_Trigger : Component
{
    public BWK_Policy? Policy;
    public BWKEventSceneObject TriggerEnter, TriggerExit;

    protected override void OnTriggerBegin(Contact contact)
    {
        if (!BWK_Policy.Check(contact.Other.Object, Policy)) TriggerEnter.Raise(contact.Other.Object);
    }

    protected override void OnTriggerEnd(Contact contact)
    {
        if (Policy != null && !Policy.Find(contact.Other.Object)) TriggerExit.Raise(contact.Other.Object);
    }
}
