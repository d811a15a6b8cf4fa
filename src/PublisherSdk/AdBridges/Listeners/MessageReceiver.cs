namespace Aldervane.Ads.Listeners;

/// Parent of the scene objects to which some platforms send ad events as messages.
public sealed class AdsEventsListener : Component
{
    static AdsEventsListener? instance;

    public static AdsEventsListener Instance
    {
        get
        {
            if (instance.Exists()) return instance;
            instance = new SceneObject(nameof(AdsEventsListener)).Add<AdsEventsListener>();
            instance.Object.Persistent = true;
            return instance;
        }
    }
}

/// Listener for all ad types of one network, on platforms that send events as messages to a scene object. The object is named after the listener's type.
public abstract class MessageReceiver<T> : Component, IEventsListener, INativeListener where T : MessageReceiver<T>, new()
{
    static T? instance;

    public CallbackHandlers Handlers { get; private set; } = new(null);
    public string InterfaceName => typeof(T).Name;

    /// Creates the listener on the first call. Later calls ignore their dispatcher.
    public static T GetInstance(IAdsEventsDispatcher? dispatcher)
    {
        if (instance.Exists()) return instance;
        instance = new SceneObject(typeof(T).Name, AdsEventsListener.Instance.Object).Add<T>();
        instance.Handlers = new(dispatcher);
        return instance;
    }

    public void Call(string method, string? argument) => Handlers.Call(method, argument ?? "");
}

public sealed class NimbusEventsListener
    : MessageReceiver<NimbusEventsListener>, IMediatorEventsListener, IRewardedEventsListener, IInterstitialEventsListener, IAdViewEventsListener;
public sealed class TapjoyEventsListener : MessageReceiver<TapjoyEventsListener>, IMediatorEventsListener, IOfferWallEventsListener;
public sealed class SoomlaEventsListener : MessageReceiver<SoomlaEventsListener>, IMediatorEventsListener;
