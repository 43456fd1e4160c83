namespace Brindle.Game;

/// <summary>What a level's scene says about itself. It fills the start screen once the hub knows which level it is.</summary>
public sealed class MissionSettings : Component
{
    /// <summary>Its number in the chapter, from 1.</summary>
    public int LevelNumber;

    /// <summary>The chapter that its stars are saved for.</summary>
    public int StoryIndex;
    public bool Tutorial;

    /// <summary>The track that begins with the fight; 0 is none.</summary>
    public int PlayMusic;

    protected override void OnCreated() => GManager.instance._MissionSettings = this;
}
