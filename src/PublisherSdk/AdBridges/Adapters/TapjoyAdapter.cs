using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Impression;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Adapters;

/// Adapter of the network behind the offer wall.
public abstract class TapjoyAdapter(DemandConfig demandConfig, UserInfo userInfo, bool isDebug, IEventsListenerProvider? listeners)
    : MediatorAdapter(demandConfig, userInfo, isDebug, listeners)
{
    TapjoyAdTypeDemandConfig? OfferWall => DemandConfig.GetAdTypeConfig<TapjoyAdTypeDemandConfig>(AdType.OFFERWALL);

    public override string GetUserInfo() => StringUtils.ConvertToBase64String(base.GetUserInfo());
    public override ProviderType GetAdProvider() => ProviderType.TAPJOY;
    public override AdMediator GetAdMediator() => AdMediator.TAPJOY;
    public override string GetOfferwallAdUnit() => OfferWall?.PlacementId ?? "";
    public override string GetOfferwallTag() => OfferWall?.ContentCardTag ?? "";
    public override ImpressionData GetImpressionData(string impressionDataJson) => new TapjoyImpressionData();
}

public sealed class AndroidTapjoyAdapter(DemandConfig demandConfig, UserInfo userInfo, bool isDebug, IEventsListenerProvider? listeners)
    : TapjoyAdapter(demandConfig, userInfo, isDebug, listeners)
{
    static readonly NativeClass bridge = new("com.aldervane.ads.TapjoyBridge"), mediator = new("com.aldervane.ads.networks.tapjoy.TapjoyMediator");

    public override void Init()
    {
        mediator.Register(("setMediatorEventsListener", GetMediatorEventsListener()), ("setOfferWallEventsListener", GetOfferWallEventsListener()));
        if (!bridge.Ask("initTapjoy", DemandConfig.ApiKey, GetUserInfo(), GetOfferwallTag())) GetMediatorEventsListener()?.OnInitializationFailure("");
    }

    public override void SetUserInfo(UserInfo userInfo)
    {
        base.SetUserInfo(userInfo);
        bridge.Call("setUserIdTapjoy", GetUserInfo());
    }

    public override void SetDataSharingConsentStatus(bool consentStatus) =>
        bridge.Call("setDataSharingConsentStatusTapjoy", DataSharingConsentUtils.GetConsentString(consentStatus));
    public override void SetGdprConsent(bool consentStatus) => bridge.Call("setGdprConsentStatusTapjoy", consentStatus);
    public override void SetIsAgeRestricted(bool isAgeRestricted) => bridge.Call("setIsAgeRestrictedTapjoy", isAgeRestricted);

    public override void LoadOfferWall(string adUnit)
    {
        if (!bridge.Ask("loadOfferWall", adUnit)) GetOfferWallEventsListener()?.OnOfferWallLoadFailed(NativeClass.CreateMissingSdkFailure("Tapjoy"));
    }

    public override void ShowOfferWall() => bridge.Call("showOfferWall");
    public override bool IsOfferwallAvailable() => bridge.Ask("isOfferwallAvailable");
}
