using Aldervane.Analytics.Models;
using Aldervane.Analytics.Providers;
using Aldervane.Analytics.Repositories.Batch;
using Corrowin.ErrorReporter;

namespace Aldervane.Analytics.Services;

/// Collects analytics events and stores them in batches for the collector.
public sealed class BatchBuilderService(
    IBackgroundWork backgroundWork, IIdGenerator idGenerator, UserIdProvider userIdProvider, ClientIdProvider clientIdProvider, FilteringService filter,
    FileBasedEventBatchRepository repository, BatchSenderService sender)
{
    const string Tag = "CORROWIN-ANALYTICS BatchBuilderService";
    const int MaxEventsInBatch = 30, MaxEventsBatchSize = 102400, MaxFlushMilliseconds = 5000;

    readonly List<Event> pendingEvents = [];
    readonly Lock storing = new();
    readonly string session = idGenerator.GetUniqueId();
    int batchSequence, numFlushExecuted;

    int PendingCount { get { lock (pendingEvents) return pendingEvents.Count; } }

    /// Whether a stuck flush or batch sender is reported as an error.
    public bool HasWatchdog { private get; set; }

    public void AddEvent(Event newEvent)
    {
        if (AldervaneWebRequest.IsAllowed == false || !filter.ShouldTrackEvent(newEvent.Name)) return;
        lock (pendingEvents)
        {
            pendingEvents.Add(newEvent);
            if (pendingEvents.Count % MaxEventsInBatch != 0) return;
        }
        Flush();
    }

    /// Stores all pending events. Without allowSend they stay on disk until the next time batches are sent.
    public void Flush(Action? onFinishSuccessfully = null, bool allowSend = true) =>
        ScheduleFlush(Store, () => { if (allowSend) sender.SendBatches(onFinishSuccessfully); });

    /// Like Flush, but stores the pending events only if storage is nearly empty. While the collector can't be reached, small batches would take the places of
    /// full ones.
    public void FlushIfRoom() => ScheduleFlush(time => { if (repository.HasRoomToSpare) Store(time); }, () => sender.SendBatches());

    void ScheduleFlush(Action<CancellationToken> store, Action onComplete) =>
        backgroundWork.ScheduleBackgroundWork("Flush", store, onComplete, ReportStuckFlush, MaxFlushMilliseconds);

    void ReportStuckFlush() => ReportStuck("Flush", $"Flush {idGenerator.GetUniqueId()}");
    public void ReportStuckSender() => ReportStuck("Batch sender", "BatchSender");

    void ReportStuck(string what, string context)
    {
        if (!HasWatchdog) return;
        ErrorReporterPackage.ErrorReporterApi?.ReportException(
            new InvalidOperationException($"[{Tag}] {what} seems to be stuck."), $"[{Tag}] {context}", new Dictionary<string, object?>
            {
                ["sessionId"] = session, ["numFlushExecuted"] = numFlushExecuted, ["batchesPending"] = repository.Count,
                ["numBatchesSend"] = sender.NumBatchesSend, ["pendingEvents"] = PendingCount,
            });
    }

    /// Discards all events that haven't been sent, also the stored ones.
    public void Forget()
    {
        HashSet<Event> untold;
        lock (pendingEvents) untold = new(pendingEvents, ReferenceEqualityComparer.Instance);
        backgroundWork.ScheduleBackgroundWork(() =>
        {
            lock (pendingEvents) pendingEvents.RemoveAll(untold.Contains);
            repository.Clear();
        });
    }

    /// Skips the flush while the previous one is still writing to a slow disk. The events stay pending for the next flush.
    void Store(CancellationToken time)
    {
        if (!storing.TryEnter()) return;
        try { StorePending(time); }
        finally
        {
            numFlushExecuted++;
            storing.Exit();
        }
    }

    void StorePending(CancellationToken time)
    {
        while (!time.IsCancellationRequested && Next() is { Count: > 0 } events)
        {
            byte[] batch = Write(events);
            while (batch.Length > MaxEventsBatchSize && events.Count > 1)
            {
                events.RemoveAt(events.Count - 1);
                batch = Write(events);
            }
            if (batch.Length > MaxEventsBatchSize) XKWLogger.LogError($"Event {events[0].Name} removed since it is producing a batch bigger than allowed!");
            // Storage is full: up to one batch of the newest events stays pending, since the sender may soon free some room. Older ones are dropped.
            else if (!repository.Persist(batch) && PendingCount <= MaxEventsInBatch) return;
            else batchSequence++;
            lock (pendingEvents) pendingEvents.RemoveRange(0, events.Count);
        }
    }

    /// Returns the next events of a single player, since a batch can't mix players.
    List<Event> Next()
    {
        lock (pendingEvents) return [.. pendingEvents.TakeWhile(one => one.Tenant == pendingEvents[0].Tenant).Take(MaxEventsInBatch)];
    }

    /// Serialises a batch. Events from before the sign-in belong to the current player.
    byte[] Write(List<Event> events)
    {
        string? tenant = events[0].Tenant ?? userIdProvider.UserId;
        return new EventBatch(session, batchSequence, CommonConfig.GetConfig().BuildType, tenant, clientIdProvider.ClientId, events).Serialize();
    }
}
