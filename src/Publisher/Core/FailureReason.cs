namespace QuillmoorGames;

public enum FailureReason { Unknown, Disabled, Timeout, ThirdParty, NoInternet, InvalidConfig, InEditor, NoService }
