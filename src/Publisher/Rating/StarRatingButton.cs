namespace QuillmoorGames;

public sealed class StarRatingButton : Component
{
    public Button button;

    /// <summary>Shown when the star is given.</summary>
    public SceneObject fill;
}
