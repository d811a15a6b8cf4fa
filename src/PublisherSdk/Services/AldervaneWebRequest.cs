using System.Collections;

namespace Aldervane;

/// An exchange with one of the publisher's services, as a step of a routine.
public static class AldervaneWebRequest
{
    const double LongestSeconds = 45;

    /// Ends when the exchange does, or when it takes too long.
    public static IEnumerator Perform(this WebRequest request)
    {
        double end = Loop.UnscaledNow + LongestSeconds;
        request.Send();
        yield return Wait.Until(() => request.IsDone || Loop.UnscaledNow >= end);
        request.Abort();
        yield return Wait.Until(() => request.IsDone);
    }
}
