namespace Brindle.Game;

/// <summary>How he stands while his last bullet is watched: beside his cover, so that one sees him. A pose is a state of his animator.</summary>
public sealed class PlayerPoser : Component
{
    public PlayerManager _playerManager;
    public string LeftPose = "lean left", RightPose = "lean right", LeftCrouchPose = "rise", RightCrouchPose = "rise";

    public void SetLeftPose(Vector3 target, float offset) => Stand(LeftPose, target, offset);
    public void SetRightPose(Vector3 target, float offset) => Stand(RightPose, target, -offset);
    public void SetLeftCrouchPose(Vector3 target, float offset) => Stand(LeftCrouchPose, target, offset);
    public void SetRightCrouchPose(Vector3 target, float offset) => Stand(RightCrouchPose, target, -offset);

    void Stand(string pose, Vector3 target, float offset)
    {
        _playerManager._agent.Enabled = false;
        MoveOffset(offset);
        _playerManager.Object.LookAt(target with { Y = _playerManager.Position.Y });
        _playerManager._animator?.Play(pose, 0);
    }

    /// <summary>A step to a side of the world, not of him.</summary>
    public static Vector3 GetLeftOffsetPosition(Vector3 position, bool left) => position + Vector3.UnitX * (left ? -.9f : .9f);

    /// <summary>To his left.</summary>
    public Vector3 MoveOffset(float offset) => _playerManager.Position -= _playerManager.Object.Right * offset;
}
