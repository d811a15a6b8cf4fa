using System.Collections;
using Aldervane.Analytics.Models;
using Aldervane.Analytics.RemoteConfig;
using Aldervane.Analytics.Repositories.Batch;
using Aldervane.Analytics.Rest;

namespace Aldervane.Analytics.Services;

/// Brings the stored batches to the collector, one after the other. What doesn't get there stays for the next time.
public sealed class BatchSenderService(
    IEngineFacade engineFacade, NetworkReachabilityProvider reachabilityProvider, DeviceTokenProvider deviceTokenProvider,
    FileBasedEventBatchRepository repository, AnalyticsRemoteConfig config)
{
    readonly HashSet<string> tried = [];
    Action? onAllSent;
    bool isSending;

    /// What the collector has refused is sent again only on demand.
    public void SendBatches(bool evenRefused = false, Action? onFinishSuccessfully = null)
    {
        if (evenRefused) tried.Clear();
        onAllSent += onFinishSuccessfully;
        if (!isSending) engineFacade.StartRoutine(Send());
    }

    IEnumerator Send()
    {
        isSending = true;
        var result = RoutineResult.OK;
        while (result != RoutineResult.ERROR_RETRAYABLE && reachabilityProvider.IsNetworkReachable() && deviceTokenProvider.DeviceToken is { Length: > 0 } token
            && repository.PersistedBatches.FirstOrDefault(id => !tried.Contains(id)) is { } next)
        {
            if (repository.Get(next) is { Length: > 0 } batch)
                yield return new RetryEngine(config.SendEventsRetries).RunRoutine(report =>
                    CrandleCollectorRestApi.SendBatchEvents(EventBatch.Sign(batch, token), answer => report(result = answer, null)));
            else result = RoutineResult.OK;
            if (result != RoutineResult.ERROR_RETRAYABLE) tried.Add(next);
            if (result == RoutineResult.OK) repository.Delete(next);
        }
        isSending = false;
        var (listeners, isAllSent) = (onAllSent, !repository.PersistedBatches.Any());
        onAllSent = null;
        if (isAllSent) listeners?.Invoke();
    }
}
