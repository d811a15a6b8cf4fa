using System.Text.Json;

namespace Tollmere.Ads;

/// Something that the house network can show.
public interface IHouseScene
{
    string Name { get; }

    /// Ends when it is over. True when the player has stayed to the end.
    Task<bool> Show(string placement, bool isRewarded);
}

/// The valley's own ad network, where phones have those of others. It sells nothing, tells nobody, and shows scenes alone. What it doesn't know is asked of the others beside it.
public sealed class HouseNetwork(Func<Task<IHouseScene?>> prepare, params IReadOnlyList<INativeCode> others) : INativeCode
{
    const string Bridge = "com.corrowin.sdk.ads.max.MaxBridge", Mediator = "com.aldervane.ads.networks.max.MaxMediator";

    readonly Stand rewarded = new("Rewarded"), interstitial = new("Interstitial");
    INativeListener? starting;

    public object? Call(string className, string method, params object?[] arguments) => (className, method, arguments) switch
    {
        (Mediator, "setMediatorEventsListener", [var listener]) => starting = listener as INativeListener,
        (Mediator, "setRewardedEventsListener", [var listener]) => rewarded.Listener = listener as INativeListener,
        (Mediator, "setInterstitialEventsListener", [var listener]) => interstitial.Listener = listener as INativeListener,
        (Bridge, "initMax", _) => Later(() => starting?.Call("OnInitializationSucceeded")),
        (Bridge, "loadRewardedMax", [string adUnit]) => Later(() => Load(rewarded, adUnit)),
        (Bridge, "loadInterstitialMax", [string adUnit]) => Later(() => Load(interstitial, adUnit)),
        (Bridge, "isRewardedAvailableMax", _) => rewarded.Scene is not null,
        (Bridge, "isInterstitialAvailableMax", _) => interstitial.Scene is not null,
        (Bridge, "showRewardedMax", [string adUnit, string placement, string customData]) => Later(() => Show(rewarded, adUnit, placement, ToReward(customData))),
        (Bridge, "showInterstitialMax", [string adUnit, string placement]) => Later(() => Show(interstitial, adUnit, placement, null)),
        _ => others.Select(other => other.Call(className, method, arguments)).FirstOrDefault(static answer => answer is not null),
    };

    /// Nobody is called back before his own call has ended.
    internal static object Later(Action action)
    {
        MainThread.Post(action);
        return true;
    }

    async void Load(Stand stand, string adUnit)
    {
        try
        {
            stand.Scene ??= await prepare();
            if (stand.Scene is { } scene) stand.Tell("Loaded", Describe(adUnit, scene));
            else stand.Tell("LoadFailed", Failure("NO_FILL", "There is nothing to see"));
        }
        catch (Exception exception)
        {
            Output.Exception(exception);
            stand.Tell("LoadFailed", Failure("EXCEPTION", exception.Message));
        }
    }

    /// However it ends, the player is back in the game afterwards. Only a rewarded scene has a reward.
    static async void Show(Stand stand, string adUnit, string placement, string? reward)
    {
        if (stand.Scene is not { } scene)
        {
            stand.Tell("ShowFailed", Failure("NO_FILL", "Nothing was loaded"));
            return;
        }
        stand.Scene = null;
        Task<bool> show;
        try { show = scene.Show(placement, isRewarded: reward is not null); }
        catch (Exception exception)
        {
            Output.Exception(exception);
            stand.Tell("ShowFailed", Failure("EXCEPTION", exception.Message));
            return;
        }
        stand.Tell("Shown", Describe(adUnit, scene));
        try
        {
            if (await show && reward is not null) stand.Listener?.Call("OnUserRewarded", reward);
        }
        catch (Exception exception) { Output.Exception(exception); }
        stand.Tell("Dismissed");
    }

    static string Describe(string adUnit, IHouseScene scene) => JsonSerializer.Serialize(
        new { ad_unit_id = adUnit, network_placement_id = "", creative_id = scene.Name, network_name = "Hedgerow", impression_revenue = "0", impression_precision = "exact" });

    internal static string Failure(string reason, string detail) => JsonSerializer.Serialize(new { reason, reason_detail = detail });

    /// The reward that came along with the request, as networks write it.
    static string ToReward(string customData)
    {
        var reward = customData.Length == 0 ? null : JsonSerializer.Deserialize<CustomData>(customData, JsonSerializerOptions.Web)?.Reward;
        return $"currencyType&:&{reward?.Currency}&,&amount&:&{reward?.Quantity ?? 0}";
    }

    sealed record CustomData(Promised? Reward);
    sealed record Promised(string? Currency, int Quantity);

    /// What is ready of one kind, and who hears of it.
    sealed class Stand(string kind)
    {
        public INativeListener? Listener { get; set; }
        public IHouseScene? Scene { get; set; }

        public void Tell(string fact, string? payload = null) => Listener?.Call($"On{kind}{fact}", payload);
    }
}
