using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// Polls the server until it responds. Concurrent callers share the same attempts.
public sealed class NetworkReconnectionHelper(string baseUrl, float networkTimeoutSeconds, float retryConnectionInSeconds, Component coroutineRunner)
{
    bool isReconnecting;

    /// Optional condition that each attempt waits for.
    public Wait? PreRequestWaiter { get; set; }
    public int ReconnectionsPerformed { get; set; }

    public Routine StartReconnectionCoroutine(Action? onReconnect = null) => coroutineRunner.Run(WaitForConnection(onReconnect));

    IEnumerator WaitForConnection(Action? onReconnect)
    {
        if (isReconnecting) yield return Wait.While(() => isReconnecting);
        else yield return Reconnect();
        onReconnect?.Invoke();
    }

    public IEnumerator Reconnect()
    {
        ReconnectionsPerformed++;
        isReconnecting = true;
        try
        {
            using var watch = new TimeOutYieldInstruction(networkTimeoutSeconds, canCancel: false);
            while (true)
            {
                if (PreRequestWaiter is not null) yield return PreRequestWaiter;
                using var probe = new WebRequest("GET", $"{baseUrl}/clientcheck");
                watch.WaitForRequest(probe);
                probe.Send();
                yield return watch;
                if (IsClientCheckResponseOk(probe) || KinloftServices.IsShuttingDown) yield break;
                yield return Wait.RealSeconds(retryConnectionInSeconds);
            }
        }
        finally { isReconnecting = false; }
    }

    public static bool IsClientCheckResponseOk(WebRequest request) => request is { Result: WebResult.Success, StatusCode: 200 };
}
