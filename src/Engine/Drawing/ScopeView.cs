namespace Brindle;

/// <summary>While it runs, the world is seen through the lens of a scope: a dark tube with a lit edge.</summary>
[Short("scope")]
public sealed class ScopeView : Component
{
    protected override void OnEnabled() => Shown<ScopeView>.All.Add(this);
    protected override void OnDisabled() => Shown<ScopeView>.All.Remove(this);
}
