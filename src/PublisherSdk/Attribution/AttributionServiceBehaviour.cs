using System.Collections;
using Aldervane.Analytics;
using Aldervane.Analytics.Models;
using Aldervane.Attribution.Adjust.Api.Internal;
using Aldervane.Common.Providers;
using Aldervane.Core.Models;
using Aldervane.Notification.Api.Public;

namespace Aldervane.Attribution.Services;

/// Begins once the player has said yes to it, and then passes on what changes.
public sealed class AttributionServiceBehaviour(
    IEngineFacade engineFacade, AdjustAttributionApi attribution, DeviceTokenProvider deviceTokenProvider, UserIdProvider userIdProvider,
    IDataSharingConsentProvider dataSharing, INotificationApi notifications, ICorrowinPlayerPrefs playerPrefs) : AbstractServiceBehaviour(engineFacade)
{
    const string ConversionValueKey = "Aldervane.Attribution.SkanConversionValue", ClientKey = "Aldervane.Analytics.ClientGeneratedKey";

    /// Of whom the network has heard in an earlier run. It knows nobody who hadn't agreed by then.
    readonly string? knownDeviceToken = IsAgreed ? deviceTokenProvider.DeviceToken : null, knownUserId = IsAgreed ? userIdProvider.UserId : null;

    static bool IsAgreed => PlayerConsentData.Gdpr.Provider?.Status.IsGranted == true;

    public override int Priority() => 10000;

    public override void OnStart() => EngineFacade.StartRoutine(Begin());

    IEnumerator Begin()
    {
        yield return Wait.Until(static () => IsAgreed);
        attribution.Start(playerPrefs.GetString(ClientKey), dataSharing.IsConsentGranted, OnConversionValueChanged);
        dataSharing.OnIsConsentGrantedChanged += attribution.SetDataSharingConsent;
        notifications.SetOnPushTokenReceived(attribution.SetPushToken);
        deviceTokenProvider.OnDeviceTokenChanged += SetDeviceToken;
        userIdProvider.OnUserIdChanged += attribution.SetUserId;
        // What has changed while he was thinking about it.
        SetDeviceToken(deviceTokenProvider.DeviceToken);
        if (userIdProvider.UserId != knownUserId) attribution.SetUserId(userIdProvider.UserId);
    }

    void SetDeviceToken(string? token)
    {
        if (token != knownDeviceToken) attribution.SetDeviceToken(token);
    }

    void OnConversionValueChanged(int value)
    {
        if (playerPrefs.GetInt(ConversionValueKey) == value) return;
        var facts = new Dictionary<string, object?> { ["value"] = value };
        AnalyticsPackage.AnalyticsEventApi?.TrackCustomEvent("sys.skan_conversion_value", facts, EventPriority.High);
        playerPrefs.SetInt(ConversionValueKey, value);
    }
}
