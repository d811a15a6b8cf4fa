using Aldervane.Analytics;
using Aldervane.Analytics.Models;
using Aldervane.Attribution.Adjust.Api.Internal;
using Aldervane.Common.Providers;
using Aldervane.Core.Api.Internal;
using Aldervane.Notification.Api.Public;

namespace Aldervane.Attribution.Services;

/// Starts attribution once the player has consented, and then reports changed ids and tokens. Changes without consent wait until there is one.
public sealed class AttributionServiceBehaviour(
    IEngineFacade engineFacade, AdjustAttributionApi attribution, DeviceTokenProvider deviceTokenProvider, UserIdProvider userIdProvider,
    ConsentApi consents, IDataSharingConsentProvider dataSharing, INotificationApi notifications, ICorrowinPlayerPrefs playerPrefs)
    : AbstractServiceBehaviour(engineFacade)
{
    const string ConversionValueKey = "Aldervane.Attribution.SkanConversionValue", ClientKey = "Aldervane.Analytics.ClientGeneratedKey";

    /// Values that have already been reported, possibly in an earlier session. Without consent, nothing can have been reported.
    string? reportedDeviceToken = consents.IsDataCollectionAllowed == true ? deviceTokenProvider.DeviceToken : null;
    string? reportedUserId = consents.IsDataCollectionAllowed == true ? userIdProvider.UserId : null;
    string? pushToken, reportedPushToken;
    bool hasBegun;

    public override int Priority() => 10000;

    public override void OnStart()
    {
        notifications.SetOnPushTokenReceived(token =>
        {
            pushToken = token;
            Tell();
        });
        deviceTokenProvider.OnDeviceTokenChanged += _ => Tell();
        userIdProvider.OnUserIdChanged += _ => Tell();
        consents.OnConsentStatusChanged += _ => Tell();
        Tell();
    }

    void Tell()
    {
        if (consents.IsDataCollectionAllowed != true) return;
        if (!hasBegun) Begin();
        if (pushToken is not null && pushToken != reportedPushToken) attribution.SetPushToken(reportedPushToken = pushToken);
        if (deviceTokenProvider.DeviceToken != reportedDeviceToken) attribution.SetDeviceToken(reportedDeviceToken = deviceTokenProvider.DeviceToken);
        if (userIdProvider.UserId != reportedUserId) attribution.SetUserId(reportedUserId = userIdProvider.UserId);
    }

    void Begin()
    {
        hasBegun = true;
        attribution.Start(playerPrefs.GetString(ClientKey), dataSharing.IsConsentGranted, OnConversionValueChanged);
        dataSharing.OnIsConsentGrantedChanged += attribution.SetDataSharingConsent;
    }

    void OnConversionValueChanged(int value)
    {
        if (playerPrefs.GetInt(ConversionValueKey) == value) return;
        var facts = new Dictionary<string, object?> { ["value"] = value };
        AnalyticsPackage.AnalyticsEventApi?.TrackCustomEvent("sys.skan_conversion_value", facts, EventPriority.High);
        playerPrefs.SetInt(ConversionValueKey, value);
    }
}
