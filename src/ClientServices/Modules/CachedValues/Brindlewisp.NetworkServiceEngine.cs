using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

public partial class Brindlewisp
{
    /// Sends the requests for cached values, and cancels those that get no response in time.
    public sealed class NetworkServiceEngine(Component runner)
    {
        const double MaxWaitSeconds = 120;

        readonly PredicateAwaitable networkServiceReady =
            new(static () => NetworkService.HasNetworkConnectivity && !string.IsNullOrEmpty(NetworkService.SessionTokenHeader), runner);
        readonly List<PendingRequest> pending = [];

        public SendRequestFunc<T> ToSendRequestFunc<T>(ConditionalNetworkRequestFunc<T> makeRequest, BrindlewispOptions options) => (firstTime, version) =>
        {
            var answer = new TaskCompletionSource<Response<T>>();
            var request = makeRequest(version, response => answer.TrySetResult(response));
            SendNetworkRequest(request, firstTime, options, new(answer.Task, () => answer.TrySetCanceled()));
            return answer.Task;
        };

        /// A refresh waits for a connection. A first request may be answered without one.
        async void SendNetworkRequest(NetworkRequest request, bool firstTime, BrindlewispOptions options, PendingRequest entry)
        {
            await Scheduler.SwitchToMainThread();
            if (!firstTime || options.OfflineResponseAvailable == false)
            {
                request.SkipOfflineResponse = true;
                await networkServiceReady;
            }
            NetworkService.QueueNetworkRequest(request);
            pending.Add(entry with { StartTime = Loop.UnscaledNow });
            if (pending.Count == 1) runner.Run(CheckPendingRequests());
        }

        IEnumerator CheckPendingRequests()
        {
            while (pending.Count > 0)
            {
                pending.RemoveAll(static request => request.Task.IsCompleted);
                foreach (var request in pending.Where(static request => request.IsLost)) request.Cancel();
                yield return null;
            }
        }

        sealed record PendingRequest(Task Task, Action Cancel, double StartTime = 0)
        {
            public bool IsLost => KinloftServices.IsShuttingDown || Loop.UnscaledNow - StartTime > MaxWaitSeconds;
        }
    }
}
