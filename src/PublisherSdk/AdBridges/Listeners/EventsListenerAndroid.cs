namespace Aldervane.Ads.Listeners;

public static class EventsListenerConstants
{
    public const string MediatorEventListenerAndroidClass = "com.aldervane.ads.listeners.IMediatorEventsListener";
    public const string RewardedEventListenerAndroidClass = "com.aldervane.ads.listeners.IRewardedEventsListener";
    public const string InterstitialEventListenerAndroidClass = "com.aldervane.ads.listeners.IInterstitialEventsListener";
    public const string OfferWallEventListenerAndroidClass = "com.aldervane.ads.listeners.IOfferWallEventsListener";
    public const string AdViewEventListenerAndroidClass = "com.aldervane.ads.listeners.IAdViewEventsListener";
}

/// Wraps a listener for native code, which invokes the callbacks by name.
public abstract class EventsListenerAndroid(string interfaceName, IEventsListener listener) : IEventsListener, INativeListener
{
    public string InterfaceName => interfaceName;
    public CallbackHandlers Handlers => listener.Handlers;
    public void Call(string method, string? argument) => Handlers.Call(method, argument ?? "");
}

public sealed class MediatorEventsListenerAndroid(IMediatorEventsListener listener)
    : EventsListenerAndroid(EventsListenerConstants.MediatorEventListenerAndroidClass, listener), IMediatorEventsListener;

public sealed class InterstitialEventsListenerAndroid(IInterstitialEventsListener listener)
    : EventsListenerAndroid(EventsListenerConstants.InterstitialEventListenerAndroidClass, listener), IInterstitialEventsListener;

public sealed class RewardedEventsListenerAndroid(IRewardedEventsListener listener)
    : EventsListenerAndroid(EventsListenerConstants.RewardedEventListenerAndroidClass, listener), IRewardedEventsListener;

public sealed class OfferWallEventsListenerAndroid(IOfferWallEventsListener listener)
    : EventsListenerAndroid(EventsListenerConstants.OfferWallEventListenerAndroidClass, listener), IOfferWallEventsListener;

public sealed class AdViewEventsListenerAndroid(IAdViewEventsListener listener)
    : EventsListenerAndroid(EventsListenerConstants.AdViewEventListenerAndroidClass, listener), IAdViewEventsListener;
