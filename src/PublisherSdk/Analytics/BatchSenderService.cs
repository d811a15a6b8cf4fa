using System.Collections;
using Aldervane.Analytics.Models;
using Aldervane.Analytics.RemoteConfig;
using Aldervane.Analytics.Repositories.Batch;
using Aldervane.Analytics.Rest;
using MessagePack;

namespace Aldervane.Analytics.Services;

/// Sends the stored batches to the collector, one after another, as long as it responds. A failed batch stays for the next run without blocking the others; a
/// rejected one is deleted.
public sealed class BatchSenderService(
    IEngineFacade engineFacade, IBackgroundWork backgroundWork, NetworkReachabilityProvider reachabilityProvider, DeviceTokenProvider deviceTokenProvider,
    FileBasedEventBatchRepository repository, AnalyticsRemoteConfig config)
{
    const int MaxReadMilliseconds = 10000;

    Action? onAllSent;
    bool isSending, isSendRequested;

    /// Requires that the player has already consented. Sending must not wait for the answer, which may come from another player.
    bool CanSend => reachabilityProvider.IsNetworkReachable() && AldervaneWebRequest.IsAllowed == true;

    public int NumBatchesSend { get; private set; }

    /// Called when reading the next batch takes too long.
    public Action? Stuck { private get; set; }

    public void SendBatches(Action? onFinishSuccessfully = null)
    {
        onAllSent += onFinishSuccessfully;
        isSendRequested = true;
        if (!isSending) engineFacade.StartRoutine(Send());
    }

    IEnumerator Send()
    {
        isSending = true;
        var (id, isThere, isEnd, isAnyLeft) = ("", true, false, false);
        while (isThere && !isEnd && CanSend && deviceTokenProvider.DeviceToken is { Length: > 0 } token)
        {
            var (isRead, next, batch) = (false, "", (byte[]?)null);
            isSendRequested = false;
            backgroundWork.ScheduleBackgroundWork(
                "PersistedBatches", _ => (next, batch) = Read(token, id), () => isRead = true, () => Stuck?.Invoke(), MaxReadMilliseconds);
            yield return Wait.Until(() => isRead);
            // Race condition: if sending was requested during the read, another batch may have been stored.
            if (batch is null) isEnd = !isSendRequested;
            else
            {
                id = next;
                var result = RoutineResult.OK;
                IEnumerator Send(Action<RoutineResult, Action?> report) => CrandleCollectorRestApi.SendBatchEvents(batch, (answer, isAnswered) =>
                {
                    (result, isThere) = (answer, isAnswered);
                    report(answer, null);
                });
                yield return new RetryEngine(config.SendEventsRetries).RunRoutine(Send);
                if (result == RoutineResult.OK) NumBatchesSend++;
                string done = id;
                if (result == RoutineResult.ERROR_RETRAYABLE) isAnyLeft = true;
                else backgroundWork.ScheduleBackgroundWork(() => repository.Delete(done));
            }
        }
        isSending = false;
        var listeners = onAllSent;
        onAllSent = null;
        if (isEnd && !isAnyLeft) listeners?.Invoke();
    }

    /// Returns the batch after the last one, with the device token filled in; null if there is none. Unreadable batches are deleted.
    (string, byte[]?) Read(string token, string last)
    {
        while (repository.GetNextBatchId(last) is { } id)
        {
            try
            {
                if (repository.Get(id) is { } batch) return (id, EventBatch.Sign(batch, token));
            }
            catch (Exception exception) when (exception is MessagePackSerializationException or EndOfStreamException)
            {
                XKWLogger.LogWarning($"Batch {id} is damaged: {exception.Message}");
            }
            repository.Delete(id);
        }
        return ("", null);
    }
}
