using System.Collections;
using Aldervane.Analytics.Models;
using Aldervane.Analytics.RemoteConfig;
using Aldervane.Analytics.Repositories.Batch;
using Aldervane.Analytics.Rest;
using MessagePack;

namespace Aldervane.Analytics.Services;

/// Brings the stored batches to the collector, one after the other. What doesn't get there stays for the next time, and what he refuses for good is given up.
public sealed class BatchSenderService(
    IEngineFacade engineFacade, IBackgroundWork backgroundWork, NetworkReachabilityProvider reachabilityProvider, DeviceTokenProvider deviceTokenProvider,
    FileBasedEventBatchRepository repository, AnalyticsRemoteConfig config)
{
    Action? onAllSent;
    bool isSending;

    public void SendBatches(Action? onFinishSuccessfully = null)
    {
        onAllSent += onFinishSuccessfully;
        if (!isSending) engineFacade.StartRoutine(Send());
    }

    IEnumerator Send()
    {
        isSending = true;
        var (result, isAllSent) = (RoutineResult.OK, false);
        while (result != RoutineResult.ERROR_RETRAYABLE && !isAllSent && reachabilityProvider.IsNetworkReachable() && deviceTokenProvider.DeviceToken is { Length: > 0 } token)
        {
            var (isRead, id, batch) = (false, "", (byte[]?)null);
            backgroundWork.ScheduleBackgroundWork(() => (id, batch) = Read(token), () => isRead = true);
            yield return Wait.Until(() => isRead);
            if (batch is null) isAllSent = true;
            else
            {
                yield return new RetryEngine(config.SendEventsRetries).RunRoutine(report => CrandleCollectorRestApi.SendBatchEvents(batch, answer => report(result = answer, null)));
                if (result != RoutineResult.ERROR_RETRAYABLE) backgroundWork.ScheduleBackgroundWork(() => repository.Delete(id));
            }
        }
        isSending = false;
        var listeners = onAllSent;
        onAllSent = null;
        if (isAllSent) listeners?.Invoke();
    }

    /// The next one as this device may send it; null when there is none.
    (string, byte[]?) Read(string token)
    {
        while (repository.OldestBatch is { } id)
        {
            try
            {
                if (repository.Get(id) is { } batch) return (id, EventBatch.Sign(batch, token));
            }
            catch (Exception exception) when (exception is MessagePackSerializationException or EndOfStreamException) { XKWLogger.LogWarning($"Batch {id} is damaged: {exception.Message}"); }
            repository.Delete(id);
        }
        return ("", null);
    }
}
