namespace Hollyrest;

/// Banner above all screens that is shown while the connection is lost.
public class ConnectionNotice : Component
{
    /// Seconds without a connection before the banner appears, so that it ignores short interruptions.
    const double NoticeDelay = 4;

    readonly CanvasGroup bubble = null!;

    double lastConnectedTime;
    bool isShown;

    public override void OnEnable() => (lastConnectedTime, isShown, bubble.Alpha) = (Loop.UnscaledNow, false, 0);

    public override void OnUpdate()
    {
        if (!ConnectionManager.IsServerUnreachable) lastConnectedTime = Loop.UnscaledNow;
        if (Loop.UnscaledNow - lastConnectedTime > NoticeDelay == isShown) return;
        isShown = !isShown;
        bubble.FadeTo(isShown ? 1 : 0, GameConstants.Anim.DefaultDuration);
    }
}
