using System.Collections;
using Aldervane.Analytics.Models;
using Aldervane.Analytics.RemoteConfig;
using Aldervane.Analytics.Repositories.Batch;
using Aldervane.Analytics.Rest;
using MessagePack;

namespace Aldervane.Analytics.Services;

/// Brings the stored batches to the collector, one after the other.
/// What he can't take stays for the next time and holds up no other, and what he refuses for good is given up.
public sealed class BatchSenderService(
    IEngineFacade engineFacade, IBackgroundWork backgroundWork, NetworkReachabilityProvider reachabilityProvider, DeviceTokenProvider deviceTokenProvider,
    FileBasedEventBatchRepository repository, AnalyticsRemoteConfig config)
{
    const int MaxReadMilliseconds = 10000;

    Action? onAllSent;
    bool isSending, isAskedAgain;

    /// Nothing waits here for the player's answer: when it comes, he may be another.
    bool CanSend => reachabilityProvider.IsNetworkReachable() && AldervaneWebRequest.IsAllowed == true;

    public int NumBatchesSend { get; private set; }

    /// A look for the next batch won't end.
    public Action? Stuck { private get; set; }

    public void SendBatches(Action? onFinishSuccessfully = null)
    {
        onAllSent += onFinishSuccessfully;
        isAskedAgain = true;
        if (!isSending) engineFacade.StartRoutine(Send());
    }

    IEnumerator Send()
    {
        isSending = true;
        var (id, isThere, isEnd, isAnyLeft) = ("", true, false, false);
        while (isThere && !isEnd && CanSend && deviceTokenProvider.DeviceToken is { Length: > 0 } token)
        {
            var (isRead, next, batch) = (false, "", (byte[]?)null);
            isAskedAgain = false;
            backgroundWork.ScheduleBackgroundWork(
                "PersistedBatches", _ => (next, batch) = Read(token, id), () => isRead = true, () => Stuck?.Invoke(), MaxReadMilliseconds);
            yield return Wait.Until(() => isRead);
            // Whoever has asked meanwhile may have stored one more.
            if (batch is null) isEnd = !isAskedAgain;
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

    /// The one after the last as this device may send it; null when there is none.
    (string, byte[]?) Read(string token, string last)
    {
        while (repository.BatchAfter(last) is { } id)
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
