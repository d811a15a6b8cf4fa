using Aldervane.Ads.Listeners;

namespace Aldervane.Ads.Adapters;

/// A class of the phone's side. Where it is missing nothing happens, and the answer is no.
public sealed record NativeClass(string Name)
{
    public object? Call(string method, params object?[] arguments) => INativeCode.Current.Call(Name, method, arguments);
    public bool Ask(string method, params object?[] arguments) => Call(method, arguments) is true;

    /// An older one may not know all listeners: it does without those that follow.
    public void Register(params (string Method, IEventsListener? Listener)[] listeners)
    {
        try
        {
            foreach (var (method, listener) in listeners) Call(method, listener);
        }
        catch (Exception exception) { XKWLogger.LogWarning($"[CORROWIN_ADS]: {Name} takes no listener: {exception.Message}"); }
    }

    /// All that a network with ads of every kind but the offer wall has.
    public void Register(MediatorAdapter adapter) => Register(
        ("setMediatorEventsListener", adapter.GetMediatorEventsListener()),
        ("setInterstitialEventsListener", adapter.GetInterstitialEventsListener()),
        ("setRewardedEventsListener", adapter.GetRewardedEventsListener()),
        ("setBannerEventsListener", adapter.GetBannerEventsListener()));

    /// What is told of a request when there is nobody to take it.
    public static string NotPresent(string network) => $$"""{"reason":"MEDIATOR_NOT_INITIALIZED","reason_detail":"Aldervane {{network}} SDK not present"}""";
}
