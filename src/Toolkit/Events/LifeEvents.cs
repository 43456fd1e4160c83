/*
 * Each component passes one callback of its own life on to the event list beside it and keeps no
 * state. UpdateEvents is raised from OnFrame, so whatever is wired there runs again and again for
 * as long as frames reach it.
 */
namespace Brindle.Toolkit;

// The moments in a component's life, for designers to wire.

public sealed class BWK_AwakeEvent : Component
{
    public EventList AwakeEvents;

    protected override void OnCreated() => AwakeEvents.Raise();
}

public sealed class BWK_StartEvent : Component
{
    public EventList StartEvents;

    protected override void OnStarted() => StartEvents.Raise();
}

public sealed class BWK_OnEnableEvent : Component
{
    public EventList OnEnableEvents;

    protected override void OnEnabled() => OnEnableEvents.Raise();
}

public sealed class BWK_OnDisableEvent : Component
{
    public EventList OnDisableEvents;

    protected override void OnDisabled() => OnDisableEvents.Raise();
}

public sealed class UpdateEvent : Component
{
    public EventList UpdateEvents;

    protected override void OnFrame() => UpdateEvents.Raise();
}
