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

    /// The network has heard of that one in an earlier run.
    readonly string? knownDeviceToken = deviceTokenProvider.DeviceToken;

    public override int Priority() => 10000;

    public override void OnStart() => EngineFacade.StartRoutine(Begin());

    IEnumerator Begin()
    {
        string? knownUserId = userIdProvider.UserId;
        yield return Wait.Until(static () => PlayerConsentData.Gdpr.Provider?.Status.IsGranted is not null);
        if (PlayerConsentData.Gdpr.Provider!.Status.IsGranted == false) yield break;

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
