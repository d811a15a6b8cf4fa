using System.Collections;

namespace Hollyrest;

public static class NetworkUtils
{
    const double PollIntervalSeconds = 1;

    public static bool HasInternetConnection() => Machine.Network != Reachability.None;

    public static async Task WaitForInternetConnection()
    {
        while (!HasInternetConnection()) await Wait.Seconds(PollIntervalSeconds);
    }

    public static IEnumerator ExecuteAfterInternetReturns(Action? action)
    {
        yield return Wait.Until(HasInternetConnection);
        action?.Invoke();
    }
}
