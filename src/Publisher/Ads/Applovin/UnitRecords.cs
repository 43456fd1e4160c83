using System.Runtime.InteropServices;
using System.Text.Json;
using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>What is known of an ad unit's latest load.</summary>
sealed class UnitRecords(string format)
{
    public AdDTO? Data { get; private set; }
    public AdRevenueDTO? Revenue { get; private set; }
    public AdErrorDTO? Error { get; private set; }

    /// <summary>An ad can be shown before any was loaded.</summary>
    public AdDTO Current => Data ??= new() { Format = format, MediationSource = "AppLovin" };

    /// <summary>Goes to the network with each ad.</summary>
    public static string CustomData => JsonSerializer.Serialize(new Dictionary<string, string>
    {
        ["app_version"] = App.Version,
        ["device_model"] = App.DeviceModel != "" ? App.DeviceModel : $"{RuntimeInformation.OSArchitecture}",
        ["os_version"] = RuntimeInformation.OSDescription,
    });

    public void Begin(string unit)
    {
        Data = new() { Id = unit, Format = format, MediationSource = "AppLovin" };
        (Error, Revenue) = (new(), new());
    }

    public void Fill(AdInfo ad)
    {
        var data = Current;
        data.EndLoadingTime = DateTimeUtility.UtcNow;
        (data.Id, data.Tag, data.Format, data.Source) = (ad.AdUnitIdentifier, ad.Placement, ad.AdFormat, ad.NetworkName);
        data.Country = MaxSdk.GetSdkConfiguration().CountryCode;
        data.CreativeId = ad.CreativeIdentifier;
        data.WaterfallLatency = ad.WaterfallInfo.LatencyMillis;
        data.NetworkPlacement = ad.NetworkPlacement;
        data.SetEcpm(ad.Revenue);
    }

    /// <summary>The impressions of one load share a record, but for those of banners.</summary>
    public AdRevenueDTO Earn(double revenue, bool anew = false)
    {
        if (anew || Revenue == null) Revenue = new();
        Revenue.Revenue = revenue;
        return Revenue;
    }

    /// <summary>Of the load that failed, though another may have begun by now.</summary>
    public AdErrorDTO Fail(AdDTO data, AdOpError what, ErrorInfo error)
    {
        data.EndLoadingTime = DateTimeUtility.UtcNow;
        return Error = new() { OpType = what, Reason = $"{error.Code}" };
    }
}
