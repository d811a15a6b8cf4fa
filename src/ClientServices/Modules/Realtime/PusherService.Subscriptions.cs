using System.Collections;
using System.Collections.Concurrent;
using Stage;

namespace Kinloft.Client.Services;

// Channel subscriptions, which are renewed after each reconnect.
public sealed partial class PusherService
{
    const string Presence = "presence-";

    readonly ConcurrentDictionary<string, ChannelSummary> channels = [];

    public IReadOnlyDictionary<string, ChannelSummary> Channels => channels;

    public static string FixChannel(string name) =>
        name.StartsWith(ServerEventUtils.PrivateChannelPrefix, StringComparison.Ordinal) || name.StartsWith(Presence, StringComparison.Ordinal)
            ? name : ServerEventUtils.PrivateChannelPrefix + name;

    public void Subscribe(string channelName, Action<Error?>? callback, bool fixChannelName)
    {
        EnsureInitialized();
        string name = fixChannelName ? FixChannel(channelName) : channelName;
        if (pusher is not { } client)
        {
            Log($"Subscribing to {name} (deferred)");
            AddSubscription(name, callback);
            return;
        }
        RunInBackground(async () =>
        {
            Log($"Subscribing to {name}");
            try
            {
                AddSubscription(name, callback);
                var channel = await SubscribeInternalAsync(client, name);
                if (channels.TryGetValue(name, out var entry)) entry.Channel = channel;
            }
            catch (Exception exception) { Log($"Exception during subscribe to {name}: {exception}"); }
        });
    }

    /// Registers a channel and the callback for its subscription. If that has succeeded already, the callback is called at once; if it has failed, there is a
    /// new attempt.
    void AddSubscription(string name, Action<Error?>? callback)
    {
        var fresh = callback is null ? new ChannelSummary() : new(callback);
        var entry = channels.GetOrAdd(name, fresh);
        if (entry == fresh) return;
        if (entry.Error is not null) channels[name] = fresh;
        else if (callback is not null)
            switch (entry.TryAdd(callback))
            {
                case false: RunOnMainThread(() => callback(entry.Error)); break;
                case null: RunOnMainThread(() => callback(PusherErrors.Define(-50000, "Unsure if subscribed, some weird race happened"))); break;
            }
    }

    public void SubscribeBatch(string[] channelNames, Action<Error?, string>? callback, bool fixChannelName)
    {
        DiagnosticLog($"Subscribing in batch to {channelNames.Length} channels");
        if (channelNames.Length == 0) return;
        EnsureInitialized();
        string[] names = [.. channelNames.Select(FixChannel)];
        RunInBackground(async () =>
        {
            await AuthorizeChannelsAsABatch(names);
            foreach (string name in names) Subscribe(name, callback is null ? null : error => callback(error, name), fixChannelName);
        });
    }

    public void Unsubscribe(string channelName)
    {
        EnsureInitialized();
        string name = FixChannel(channelName);
        Log($"Unsubscribing from {name}");
        if (!channels.TryRemove(name, out var entry)) return;
        ExecuteSubscribedCallback(entry, PusherErrors.EarlyUnsubscribe);
        UnsubscribeInternal(entry.Channel);
    }

    static Task<RealtimeChannel> SubscribeInternalAsync(RealtimeClient client, string name) =>
        name.StartsWith(Presence, StringComparison.Ordinal) ? client.SubscribePresence<UserDto>(name) : client.Subscribe(name);

    void UnsubscribeInternal(RealtimeChannel? channel)
    {
        if (channel is not null) pusher?.Unsubscribe(channel.Name);
    }

    void OnSubscribed(RealtimeChannel channel)
    {
        DiagnosticLog($"Got subscription callback for {channel.Name}");
        if (pusher is null)
        {
            DiagnosticLog("Subscription raced with a disconnect");
            return;
        }
        DiagnosticLog($"Running callbacks for subscribing {channel.Name}");
        if (channels.TryGetValue(channel.Name, out var entry))
        {
            (entry.Channel, entry.Retried) = (channel, false);
            ExecuteSubscribedCallback(entry, null);
        }
        channel.BindAll(HandleEvent);
        if (channel.Name == UserChannelName) events.Enqueue(static () => DomainEvents.Raise(new UserChannelJoinedEvent()));
    }

    static void ExecuteSubscribedCallback(ChannelSummary entry, Error? error)
    {
        foreach (var callback in entry.Complete(error)) RunOnMainThread(() => callback(error));
    }

    static void RunOnMainThread(Action action) => backgroundWork.OrNull()?.ExecuteInMainThread(action);

    /// Subscribes to all registered channels, with a single authorisation request.
    void EnsureChannelsSubscribedFromBatch() => RunInBackground(async () =>
    {
        await AuthorizeChannelsAsABatch([.. channels.Keys]);
        EnsureChannelsSubscribed();
    });

    void EnsureChannelsSubscribed() => RunInBackground(async () =>
    {
        try
        {
            if (pusher is not { } client) return;
            foreach (var (name, entry) in channels.ToArray())
            {
                var channel = await SubscribeInternalAsync(client, name);
                if (entry.Channel == channel) continue;
                // The earlier channel object belonged to a previous connection.
                entry.Channel = channel;
                entry.ResetTimeout();
            }
        }
        catch (Exception exception) { Log($"Exception during resubscribe: {exception}"); }
        finally { ClearAuthorizeBatch(); }
    });

    public Task AuthorizeChannelsAsABatch(string[] names) =>
        pusher is { } client ? pusherAuthorizer.Authorize(names, client.SocketId) : Task.CompletedTask;

    public void ClearAuthorizeBatch() => pusherAuthorizer.ClearPusherMultiAuthItems();

    public void MarkAuthComplete(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
            if (channels.TryGetValue(name, out var entry)) entry.AuthCompletedAt = Loop.UtcNow;
    }

    /// Ends an attempt to subscribe with an error. Stale response: errors of an earlier connection are ignored.
    public void FailSubscription(string name, string socketId, Error error)
    {
        if (!IsSocketCurrent(socketId)) return;
        if (UserService.IsSessionLost(error)) DisconnectUntilNextSession();
        if (channels.TryGetValue(name, out var entry)) FailSubscription(name, entry, error);
    }

    void FailSubscription(string name, ChannelSummary entry, Error error)
    {
        ExecuteSubscribedCallback(entry, error);
        DiagnosticLog($"Failed subscription for {name} with error: {error}");
        bool isTriedAgain = error == Errors.General.NetworkRequestTimedOut || name == UserChannelName;
        if (isTriedAgain) entry.ResetTimeout();
        else channels.TryRemove(KeyValuePair.Create(name, entry));
    }

    void AdvanceAuthTime(TimeSpan duration)
    {
        foreach (var entry in channels.Values.Where(static entry => entry.IsPending)) entry.CreatedAt += duration;
    }

    IEnumerator RetryAndRemoveStaleChannels()
    {
        while (true)
        {
            if (IsConnected && IsReachable) RetryOrRemove(Loop.UtcNow - config.StaleAuthTimeout);
            else DiagnosticLog("Skipping RetryAndRemoveStaleChannels because pusher is not connected");
            yield return Wait.RealSeconds(5);
        }
    }

    void RetryOrRemove(DateTime threshold)
    {
        var stale = channels.Where(pair => pair.Value.IsPending && pair.Value.CreatedAt < threshold).ToList();
        if (stale.Count == 0) return;
        DiagnosticLog($"Found {stale.Count} stale channels. {pusher?.State}");
        foreach (var (name, entry) in stale)
        {
            if (entry.Retried) FailSubscription(name, entry, PusherErrors.StaleChannel);
            else
            {
                entry.Retried = true;
                Subscribe(name, null, fixChannelName: false);
            }
        }
    }
}
