using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Listeners;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Adapters;

/// Adapter of a service that only receives the player's id and serves no ads.
public abstract class SoomlaAdapter(DemandConfig demandConfig, UserInfo userInfo, bool isDebug, IEventsListenerProvider? listeners)
    : MediatorAdapter(demandConfig, userInfo, isDebug, listeners)
{
    public override ProviderType GetAdProvider() => ProviderType.SOOMLA;
    public override AdMediator GetAdMediator() => AdMediator.MAX;
    public override ImpressionData? GetImpressionData(string impressionDataJson) => null;
}

public sealed class AndroidSoomlaAdapter(DemandConfig demandConfig, UserInfo userInfo, bool isDebug, IEventsListenerProvider? listeners)
    : SoomlaAdapter(demandConfig, userInfo, isDebug, listeners)
{
    static readonly NativeClass bridge = new("com.aldervane.ads.SoomlaBridge"), helper = new("com.aldervane.ads.services.soomla.SoomlaHelper");

    public override void Init()
    {
        helper.Register(("setMediatorEventsListener", GetMediatorEventsListener()));
        if (!bridge.Ask("initSoomla", DemandConfig.ApiKey, UserInfo.UserId)) GetMediatorEventsListener()?.OnInitializationFailure("");
    }

    public override void SetUserInfo(UserInfo userInfo)
    {
        base.SetUserInfo(userInfo);
        bridge.Call("setSoomlaUserId", userInfo.UserId);
    }
}
