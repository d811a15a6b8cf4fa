namespace Aldervane.Ads.Listeners;

public interface IAdsEventsDispatcher
{
    /// At once where the caller is on the main thread, else in a later frame, in the order in which it came.
    void ExecuteOnMainThread(Action? action);
}

/// Brings what networks tell on their own threads to the main one.
public sealed class AdsEventsDispatcher : IAdsEventsDispatcher
{
    public void ExecuteOnMainThread(Action? action)
    {
        if (action is null) return;
        if (MainThread.IsCurrent) action();
        else MainThread.Post(action);
    }
}
