namespace Brindle.Toolkit;

/// <summary>Tells what its object bumps into.</summary>
public sealed class BWK_Collision : Component
{
    /// <summary>Whose contacts count; without one, everybody's.</summary>
    public BWK_Policy? Policy;
    public bool DisableComponent;
    public BWKEventSceneObject CollisionEnter, CollisionExit, CollisionStay;

    /// <summary>For effects: the other object, the turn whose back looks out of the surface, the point and the surface's normal.</summary>
    public BWKEventDamageAI SentDamageAI;

    protected override void OnContactBegin(Contact contact)
    {
        if (!Counts(contact)) return;
        CollisionEnter.Raise(contact.Other.Object);
        SendDamageAI(contact.Other.Object, Angles.Turn(Vector3.UnitZ, contact.Normal), contact.Point, contact.Normal);
    }

    protected override void OnContactEnd(Contact contact)
    {
        if (Counts(contact)) CollisionExit.Raise(contact.Other.Object);
    }

    protected override void OnContactStay(Contact contact)
    {
        if (Counts(contact)) CollisionStay.Raise(contact.Other.Object);
    }

    bool Counts(Contact contact) => !DisableComponent && !BWK_Policy.Check(contact.Other.Object, Policy);

    public void DisableEnableComponent(bool disable) => DisableComponent = disable;
    public void SendDamageAI(SceneObject other, Quaternion turn, Vector3 point, Vector3 normal) => SentDamageAI.Raise(other, turn, point, normal);
}
