namespace Aldervane.Ads.Listeners;

/// Callbacks for the initialisation of an ad network.
public interface IMediatorEventsListener : IEventsListener
{
    void SetOnInitializationSucceeded(Action? handler) => Handlers.Add(nameof(OnInitializationSucceeded), handler);
    void SetOnInitializationFailure(Action<string>? handler) => Handlers.Add(nameof(OnInitializationFailure), handler);

    void OnInitializationSucceeded() => Handlers.Call(nameof(OnInitializationSucceeded));
    void OnInitializationFailure(string failureReason) => Handlers.Call(nameof(OnInitializationFailure), failureReason);
}
