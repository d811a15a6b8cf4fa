using Aldervane.Attribution.Adjust.Scripts.Config;
using Aldervane.Core;

namespace Aldervane.Attribution.Adjust.Api.Internal;

/// Reports this installation and changes of the player's ids to the attribution service, which finds out which advertisement brought the player.
public sealed class AdjustAttributionApi(AdjustAttributionConfig tokens)
{
    readonly IInstallTracker tracker = IInstallTracker.Current;
    string? userId, deviceToken;

    static bool HasConsent => CorePackage.ConsentApi?.IsDataCollectionAllowed == true;

    public void Start(string? contextInstall, bool isSharingAllowed, Action<int> onConversionValueChanged)
    {
        if (!string.IsNullOrEmpty(contextInstall)) tracker.AddSessionParameter("context_install", contextInstall);
        SetDataSharingConsent(isSharingAllowed);
        tracker.Start(tokens.App, CommonConfig.GetConfig().IsProductionMode, onConversionValueChanged);
    }

    public void SetDataSharingConsent(bool isConsentGranted) => tracker.SetDataSharing(isConsentGranted);
    public void SetPushToken(string pushToken) => tracker.SetPushToken(pushToken);

    public void SetDeviceToken(string? token)
    {
        if (!HasConsent || string.IsNullOrEmpty(token) || token == deviceToken) return;
        deviceToken = token;
        Track(tokens.SetProps);
    }

    public void SetUserId(string? id)
    {
        if (!HasConsent || string.IsNullOrEmpty(id) || id == userId) return;
        userId = id;
        Track(tokens.SetUserId);
    }

    /// Asks for permission to track the player. The callback never runs on platforms without such a permission.
    public void RequestTrackingPermission(Action<TrackingPermission> answer) => tracker.RequestTrackingPermission(answer);

    /// Additional parameters can't replace those of the player and the device.
    public void Track(string eventToken, IReadOnlyDictionary<string, string>? more = null)
    {
        if (!HasConsent) return;
        var parameters = new Dictionary<string, string>
        {
            ["sandbox"] = $"{!CommonConfig.GetConfig().IsProductionMode}", ["os"] = NativeInfo.GetOSName(),
            ["device_brand"] = NativeInfo.GetDeviceBrand(), ["device_model"] = NativeInfo.GetDeviceModel(),
            ["package_name"] = NativeInfo.GetPackageName(), ["mac_address"] = NativeInfo.GetMacAddress(), ["app_version"] = NativeInfo.GetAppVersion(),
        };
        if (userId is not null) parameters["user_id"] = userId;
        if (deviceToken is not null) parameters["device_token"] = deviceToken;
        parameters["device_carrier"] = NativeInfo.GetDeviceCarrier();
        foreach (var (key, value) in more ?? new Dictionary<string, string>()) parameters.TryAdd(key, value);
        tracker.Track(eventToken, parameters.ToDictionary(static one => one.Key, static one => Uri.EscapeDataString(one.Value)));
    }
}
