namespace QuillmoorGames;

public static class QMUtility
{
    /// <summary>The one asset of that type, content/assets/Config/T.json; null if there is none.</summary>
    public static T? LoadConfig<T>() where T : Asset => Assets.Get<T>("Config/" + typeof(T).Name);
}
