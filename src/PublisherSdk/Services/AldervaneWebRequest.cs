using System.Collections;

namespace Aldervane;

/// An exchange with one of the publisher's services, as a step of a routine.
public static class AldervaneWebRequest
{
    const double LongestSeconds = 45;

    /// Begins once it is known where the services answer, and gives up when they take too long. Who wants to say more than the path prepares the request.
    public static IEnumerator Send(string method, FormattableString path, Action<WebRequest> onEnd, Action<WebRequest>? prepare = null)
    {
        yield return Wait.Until(static () => CommonConfig.GetConfig().HasServices);
        using var request = new WebRequest(method, CommonConfig.GetConfig().AddressOf(path));
        prepare?.Invoke(request);
        double end = Loop.UnscaledNow + LongestSeconds;
        request.Send();
        yield return Wait.Until(() => request.IsDone || Loop.UnscaledNow >= end);
        request.Abort();
        yield return Wait.Until(() => request.IsDone);
        onEnd(request);
    }
}
