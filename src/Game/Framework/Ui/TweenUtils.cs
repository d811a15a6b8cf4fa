namespace Hollyrest;

public static class TweenUtils
{
    /// Stops a tween where it is, if there is one and it still runs.
    public static void SafeKill(Tween? tween)
    {
        if (tween is { IsActive: true }) tween.Kill();
    }
}
