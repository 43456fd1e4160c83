namespace QuillmoorGames;

/// <summary>Asks for a rating. Without a prompt or a store there is nobody to ask.</summary>
public static class Plaudit
{
    public static void RequestJudgement(Action? onDismiss = null) => onDismiss?.Invoke();
}
