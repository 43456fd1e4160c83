namespace QuillmoorGames;

/// <summary>The settings of a module, which stand in content/assets/Config under their type's name.</summary>
public abstract class ModuleConfig : Asset
{
    public bool Enabled = true;

    /// <summary>The module starts by itself; otherwise somebody has to.</summary>
    public bool AutoInitialize;

    public abstract bool InternetRequired { get; }
}
