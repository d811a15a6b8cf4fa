namespace Aldervane.Ads.Listeners;

public interface IAdsEventsDispatcher
{
    /// Runs the action immediately when called on the main thread, otherwise in a later frame, in call order.
    void ExecuteOnMainThread(Action? action);
}

/// Moves callbacks of ad networks from their own threads to the main thread.
public sealed class AdsEventsDispatcher : IAdsEventsDispatcher
{
    public void ExecuteOnMainThread(Action? action)
    {
        if (action is null) return;
        if (MainThread.IsCurrent) action();
        else MainThread.Post(action);
    }
}
