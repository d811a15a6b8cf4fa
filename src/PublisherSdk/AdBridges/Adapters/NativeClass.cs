using Aldervane.Ads.Listeners;

namespace Aldervane.Ads.Adapters;

/// Calls methods of a native class by name. Where the class is missing, calls do nothing and return null or false.
public sealed record NativeClass(string Name)
{
    public object? Call(string method, params object?[] arguments) => INativeCode.Current.Call(Name, method, arguments);
    public bool Ask(string method, params object?[] arguments) => Call(method, arguments) is true;

    /// Registers the listeners in order. An older native SDK may not accept them all: the first exception ends the registration, and the remaining listeners
    /// stay unregistered.
    public void Register(params (string Method, IEventsListener? Listener)[] listeners)
    {
        try
        {
            foreach (var (method, listener) in listeners) Call(method, listener);
        }
        catch (Exception exception) { XKWLogger.LogWarning($"[CORROWIN_ADS]: {Name} takes no listener: {exception.Message}"); }
    }

    /// Registers the listeners of a network that serves every ad type except the offer wall.
    public void Register(MediatorAdapter adapter) => Register(
        ("setMediatorEventsListener", adapter.GetMediatorEventsListener()),
        ("setInterstitialEventsListener", adapter.GetInterstitialEventsListener()),
        ("setRewardedEventsListener", adapter.GetRewardedEventsListener()),
        ("setBannerEventsListener", adapter.GetBannerEventsListener()));

    /// Failure JSON for a request to a network whose native SDK is missing.
    public static string CreateMissingSdkFailure(string network) =>
        $$"""{"reason":"MEDIATOR_NOT_INITIALIZED","reason_detail":"Aldervane {{network}} SDK not present"}""";
}
