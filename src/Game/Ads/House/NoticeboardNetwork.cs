using Verrow.Common.Ads;

namespace Tollmere.Ads;

/// Built-in ad network for the offer wall, which is a noticeboard with wishes of neighbours.
public sealed class NoticeboardNetwork(Func<Task<IHouseAd?>> prepare) : INativeCode
{
    const string Bridge = "com.aldervane.ads.TapjoyBridge", Mediator = "com.aldervane.ads.networks.tapjoy.TapjoyMediator";

    readonly LoadedAd ready = new();
    INativeListener? starting, offerWallListener;

    /// The ads SDK initialises this network first. All others wait for its OnInitializationSucceeded.
    public object? Call(string className, string method, params object?[] arguments) => (className, method, arguments) switch
    {
        (Mediator, "setMediatorEventsListener", [var listener]) => starting = listener as INativeListener,
        (Mediator, "setOfferWallEventsListener", [var listener]) => offerWallListener = listener as INativeListener,
        (Bridge, "initTapjoy", _) => HouseAdSlot.Later(() => starting?.Call("OnInitializationSucceeded")),
        (Bridge, "loadOfferWall", _) => HouseAdSlot.Later(Load),
        (Bridge, "isOfferwallAvailable", _) => ready.Ad is not null,
        (Bridge, "showOfferWall", _) => HouseAdSlot.Later(Show),
        _ => null,
    };

    async void Load()
    {
        try { await ready.Load(prepare); }
        catch (Exception exception) { Output.Exception(exception); }
        if (ready.Ad is not null) Tell("Loaded", "");
        else Tell("LoadFailed", HouseAdSlot.Failure("NO_FILL", "Nobody wishes for anything"));
    }

    /// Shows the board. It stays loaded while wishes are left and updates itself, so that it can be opened again without waiting for the server.
    async void Show()
    {
        try
        {
            (ready.Ad as Noticeboard)?.Tapped = () => offerWallListener?.Call("OnOfferWallClicked");
            if (ready.Ad?.Show(ConstAdsPlacements.StoreOfferWall, isRewarded: false) is not { } visit)
                throw new InvalidOperationException("There is no noticeboard.");
            Tell("Shown", "");
            if (!await visit) ready.Ad = null;
        }
        catch (Exception exception)
        {
            Output.Exception(exception);
            Tell("ShowFailed", HouseAdSlot.Failure("EXCEPTION", exception.Message));
            return;
        }
        offerWallListener?.Call("OnOfferWallDismissed");
    }

    void Tell(string fact, string payload) => offerWallListener?.Call($"OnOfferWall{fact}", payload);
}
