namespace Brindle;

/// <summary>Where the player hears from: the main camera. It is looked for once per frame at most.</summary>
static class Ears
{
    sealed class State
    {
        public SceneObject? Object;
        public long Frame = -1;
    }

    static readonly PerRun<State> state = new(() => new());

    public static SceneObject? Now
    {
        get
        {
            var now = state.Value;
            if (now.Frame != Time.Frame || now.Object == null) (now.Object, now.Frame) = (Camera.Main?.Object, Time.Frame);
            return now.Object;
        }
    }
}
