using System.Collections.Concurrent;

namespace Aldervane.Ads.Listeners;

/// Handlers of ad network callbacks, by callback name. A handler that was added twice is called twice; without a dispatcher, none is called.
public sealed class CallbackHandlers(IAdsEventsDispatcher? dispatcher)
{
    readonly ConcurrentDictionary<string, Delegate?> handlers = [];

    public void Add(string callback, Delegate? handler) => handlers.AddOrUpdate(callback, handler, (_, there) => Delegate.Combine(there, handler));

    /// Removes only the last occurrence of a handler that was added more than once.
    public void Remove(string callback, Delegate? handler) => handlers.AddOrUpdate(callback, (Delegate?)null, (_, there) => Delegate.Remove(there, handler));

    /// Thread-safe. Handlers are looked up on the main thread, so those removed after the call but before the dispatch aren't invoked.
    public void Call(string callback, string payload = "") => dispatcher?.ExecuteOnMainThread(() =>
    {
        switch (handlers.GetValueOrDefault(callback))
        {
            case Action handler: handler(); break;
            case Action<string> handler: handler(payload); break;
        }
    });
}
