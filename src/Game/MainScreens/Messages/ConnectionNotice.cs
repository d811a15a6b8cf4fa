namespace Hollyrest;

/// Banner above all screens that is shown while the connection is lost.
public class ConnectionNotice : Component
{
    /// Seconds without a connection before the banner appears, so that it ignores short interruptions.
    const double Patience = 4;

    readonly CanvasGroup bubble = null!;

    double lastGood;
    bool isShown;

    public override void OnEnable() => (lastGood, isShown, bubble.Alpha) = (Loop.UnscaledNow, false, 0);

    public override void OnUpdate()
    {
        if (!ConnectionManager.IsCutOff) lastGood = Loop.UnscaledNow;
        if (Loop.UnscaledNow - lastGood > Patience == isShown) return;
        isShown = !isShown;
        bubble.FadeTo(isShown ? 1 : 0, GameConstants.Anim.DefaultDuration);
    }
}
