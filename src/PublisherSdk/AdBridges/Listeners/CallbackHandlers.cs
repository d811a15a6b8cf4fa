using System.Collections.Concurrent;

namespace Aldervane.Ads.Listeners;

/// Who wants to hear of which callback, by its name. One that is there twice hears twice. Without a dispatcher nobody hears anything.
public sealed class CallbackHandlers(IAdsEventsDispatcher? dispatcher)
{
    readonly ConcurrentDictionary<string, Delegate?> handlers = [];

    public void Add(string callback, Delegate? handler) => handlers.AddOrUpdate(callback, handler, (_, there) => Delegate.Combine(there, handler));

    /// The one added last goes first.
    public void Remove(string callback, Delegate? handler) => handlers.AddOrUpdate(callback, (Delegate?)null, (_, there) => Delegate.Remove(there, handler));

    /// On any thread. Those hear it who are there when the main thread comes to it.
    public void Call(string callback, string payload = "") => dispatcher?.ExecuteOnMainThread(() =>
    {
        switch (handlers.GetValueOrDefault(callback))
        {
            case Action handler: handler(); break;
            case Action<string> handler: handler(payload); break;
        }
    });
}
