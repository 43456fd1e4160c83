namespace QuillmoorGames;

/// <summary>Stands for the phone's service that knows a device's advertising identifier. Here it is a random one, made up at the first start and kept.</summary>
static class AdvertisingIdClient
{
    const string Key = "AdvertisingId";

    public static string GetId()
    {
        if (!Preferences.Has(Key)) Preferences.SetText(Key, $"{Guid.NewGuid()}");
        return Preferences.GetText(Key);
    }
}
