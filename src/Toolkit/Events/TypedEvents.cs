/*
 * Each class only fixes the value types of an EventList and adds nothing to it. Listeners get the
 * values in the order of the type arguments, which the names don't always show.
 */
namespace Brindle.Toolkit;

// Event lists with their names, for whoever wants to say what an event is about.

public sealed class BWKEventSceneObject : EventList<SceneObject>;
public sealed class BWKEventInt : EventList<int>;
public sealed class BWKEventFloat : EventList<float>;
/// <summary>
/// Carries a SceneObject like BWKEventSceneObject, yet is a separate type, so neither fits a field
/// of the other.
/// </summary>
public sealed class BWKEventTransform : EventList<SceneObject>;
/// <summary>
/// Brings a Vector3 as its third value, which the name leaves out.
/// </summary>
public sealed class BWKEventFloatQuaternion : EventList<float, Quaternion, Vector3>;
public sealed class BWKEventFloatVector3Vector3 : EventList<float, Vector3, Vector3>;
public sealed class BWKEventVector3 : EventList<Vector3>;
public sealed class BWKEventCollision : EventList<Vector3, SceneObject, Vector3>;
public sealed class BWKEventCollider : EventList<Collider>;
public sealed class BWKEventColliderArray : EventList<Collider[]>;
public sealed class BWKEventString : EventList<string>;
public sealed class BWKEventDamageAI : EventList<SceneObject, Quaternion, Vector3, Vector3>;
public sealed class BWKEventThreeFloat : EventList<float, float, float>;
public sealed class BWKEventBool : EventList<bool>;
public sealed class BWKEventVector3Vector3 : EventList<Vector3, Vector3>;
