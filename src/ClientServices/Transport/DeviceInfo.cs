using System.Globalization;
using Stage;

namespace Kinloft.Client.Services;

/// Describes the device and the build in the query string of every request. The game fills it in when the services start.
public class DeviceInfo
{
    int? givenUtcOffset;

    public static DeviceInfo Instance { get; private set; } = new();

    public string? Version
    {
        get;
        set
        {
            field = value;
            ClientVersion = ClientVersion.TryCreateAndReturn(value) ?? new();
        }
    }

    public ClientVersion ClientVersion { get; private set; } = new();
    public Platform Platform { get; set; }
    public PlatformStore PlatformStore { get; set; }
    public PlatformStore? PlatformStoreOverrideForDownloadableContent { get; set; }
    public string? Bundle { get; set; }
    public string? OS { get; set; }
    public string? Device { get; set; }
    public string? Locale { get; set; }
    public string? CrandleToken { get; set; }
    public bool PushEnabled { get; set; }
    public int Game { get; set; }
    public BuildType BuildType { get; set; }

    /// Computed on each read unless it was set, because daylight saving time may begin while the game runs.
    public int UtcOffsetInMinutes { get => givenUtcOffset ?? GetUtcOffsetInMinutes(); set => givenUtcOffset = value; }

    public string? AppDataId { get; set; }
    public string? AdId { get; set; }
    public string? VenId { get; set; }
    public string? AndroidId { get; set; }

    /// Branch of the server's configuration that a tester has selected, with its version and the time of its last refresh.
    public string? AutoConfigBranch { get; set; }
    public string? AutoConfigHash { get; set; }
    public long? AutoConfigRefreshTime { get; set; }

    public virtual FormFactor FormFactor => GetMobileFormFactor();

    public virtual FidelityType Fidelity =>
        Platform is Platform.Android or Platform.iOS && Machine.DotsPerInch < 250 ? FidelityType.Low : FidelityType.High;

    /// Makes deviceInfo the current instance. The installation's identifier is read from the disk, or created on the first run.
    public static void Initialize(DeviceInfo deviceInfo)
    {
        deviceInfo.AppDataId = DiskBasedCache.GetOrCreate(CacheKey.AppDataId, static () => new AppDataId(), serializeInMainThread: true).Id;
        Instance = deviceInfo;
    }

    public static int GetUtcOffsetInMinutes() => (int)TimeZoneInfo.Local.GetUtcOffset(Loop.UtcNow).TotalMinutes;

    public static FormFactor GetMobileFormFactor() => Machine.ScreenWidth switch
    {
        < 900 => FormFactor.Smartphone,
        < 1024 => FormFactor.Phablet,
        _ => FormFactor.Tablet,
    };

    public static FormFactor GetDesktopFormFactor() => FormFactor.Desktop;

    public void DebugSetAppDataId(string id) => AppDataId = id;

    /// Hook for a game to add query parameters of its own.
    public virtual void DecorateQueryString(OrderedDictionary<string, string?> queryParameters) { }

    public virtual string ToQueryString()
    {
        var parameters = new OrderedDictionary<string, string?>
        {
            ["c_platform"] = Platform.ToString().ToLowerInvariant(),
            ["c_version"] = EscapeQueryParameter(Version),
            ["c_bundle"] = Bundle,
            ["c_os"] = EscapeQueryParameter(OS),
            ["c_device"] = EscapeQueryParameter(Device),
            ["c_locale"] = Locale,
            ["c_push_enabled"] = PushEnabled.ToString(),
            ["c_crandle_token"] = CrandleToken,
            ["Game"] = Decimal(Game),
            ["c_utc_offset"] = Decimal(UtcOffsetInMinutes),
            ["c_app_data_id"] = EscapeQueryParameter(AppDataId),
            ["c_form_factor"] = FormFactor.ToString(),
            ["c_fidelity"] = Fidelity.ToString(),
            ["c_network"] = Network,
            ["c_build"] = Decimal((int)BuildType),
            ["c_store"] = Decimal((int)PlatformStore),
        };
        AddIdentifiers(parameters);
        AddAutoConfig(parameters);
        DecorateQueryString(parameters);
        return string.Join('&', parameters.Select(static pair => $"{pair.Key}={pair.Value}"));
    }

    public override string ToString() => ToQueryString();

    static string Network => NetworkService.AlwaysOnline ? "Wifi" : Machine.Network switch
    {
        Reachability.Local => "Wifi",
        Reachability.Carrier => "WWAN",
        _ => "Offline",
    };

    void AddIdentifiers(OrderedDictionary<string, string?> parameters)
    {
        bool isApple = Platform == Platform.iOS;
        parameters[isApple ? "c_adid" : "c_google_ad_id"] = AdId;
        parameters[isApple ? "c_venid" : "c_android_id"] = isApple ? VenId : AndroidId;
    }

    void AddAutoConfig(OrderedDictionary<string, string?> parameters)
    {
        if (string.IsNullOrEmpty(AutoConfigBranch)) return;
        parameters["c_ac_branch"] = AutoConfigBranch;
        if (AutoConfigRefreshTime is not { } time) return;
        parameters["c_ac_refresh_time"] = Decimal(time);
        if (!string.IsNullOrEmpty(AutoConfigHash)) parameters["c_ac_hash"] = AutoConfigHash;
    }

    static string Decimal(long number) => number.ToString(CultureInfo.InvariantCulture);

    public static string? EscapeQueryParameter(string? text) => text is null ? null : Uri.EscapeDataString(text);
}
