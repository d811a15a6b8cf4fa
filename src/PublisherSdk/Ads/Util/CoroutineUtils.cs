using System.Collections;

namespace Aldervane.Ads.Util;

public static class CoroutineUtils
{
    public static IEnumerator ExecuteAfterTime(double delaySeconds, Action? action)
    {
        yield return Wait.Seconds(delaySeconds);
        action?.Invoke();
    }
}
