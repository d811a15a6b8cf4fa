namespace Aldervane.Ads.Listeners;

/// Holds the objects to which some phones send what happens.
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

/// All listeners of a network in one: its phone sends messages to the object of this name.
public abstract class MessageReceiver<T> : Component, IEventsListener, INativeListener where T : MessageReceiver<T>, new()
{
    static T? instance;

    public CallbackHandlers Handlers { get; private set; } = new(null);
    public string InterfaceName => typeof(T).Name;

    /// The first dispatcher stays.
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
