using System.Text.Json;

namespace Tollmere.Ads;

/// Holds the loaded ad of one type (rewarded or interstitial) for a built-in network, and reports its events to the ads SDK.
sealed class HouseAdSlot(string kind, Func<string, IHouseAd, string> describe)
{
    readonly LoadedAd ready = new();
    string adUnit = "";

    public INativeListener? Listener { get; set; }
    public IHouseAd? Ad { get => ready.Ad; set => ready.Ad = value; }

    /// Reentrancy: runs the action after the current call has returned, so that a listener is never called from within its own call.
    public static object Later(Action action)
    {
        MainThread.Post(action);
        return true;
    }

    /// Formats a reward the way in which the ads SDK expects it from a network.
    public static string ToReward(string? currency, long quantity) => $"currencyType&:&{currency}&,&amount&:&{quantity}";

    public override string ToString() => $"{kind} {Ad?.Name ?? "nothing"}";

    public async void Load(string wanted, Func<Task<IHouseAd?>> prepare)
    {
        adUnit = wanted;
        try
        {
            await ready.Load(prepare);
            if (Ad is { } ad) Tell("Loaded", describe(adUnit, ad));
            else Tell("LoadFailed", Failure("NO_FILL", "There is nothing to see"));
        }
        catch (Exception exception)
        {
            Output.Exception(exception);
            Tell("LoadFailed", Failure("EXCEPTION", exception.Message));
        }
    }

    /// Shows the loaded ad, and always reports its end or a failure, because the game waits for one of them. The reward is null for interstitials.
    public async void Show(string placement, string? reward)
    {
        if (Ad is not { } ad)
        {
            Tell("ShowFailed", Failure("NO_FILL", "Nothing was loaded"));
            return;
        }
        Ad = null;
        Task<bool> show;
        try { show = ad.Show(placement, isRewarded: reward is not null); }
        catch (Exception exception)
        {
            Output.Exception(exception);
            Tell("ShowFailed", Failure("EXCEPTION", exception.Message));
            return;
        }
        Tell("Shown", describe(adUnit, ad));
        try
        {
            if (await show && reward is not null) Listener?.Call("OnUserRewarded", reward);
        }
        catch (Exception exception) { Output.Exception(exception); }
        Tell("Dismissed");
    }

    void Tell(string fact, string? payload = null) => Listener?.Call($"On{kind}{fact}", payload);

    public static string Failure(string reason, string detail) => JsonSerializer.Serialize(new { reason, reason_detail = detail });
}
