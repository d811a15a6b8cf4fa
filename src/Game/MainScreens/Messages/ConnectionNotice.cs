namespace Hollyrest;

/// Says above all screens why nothing comes any more, for as long as that is so.
public class ConnectionNotice : Component
{
    /// A short gap is no reason to bother anybody.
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
