namespace Hollyrest;

/// Fades one group out and another one in.
public class ToggleCrossFadeAnim : ToggleAnimation
{
    readonly CanvasGroup start = null!, target = null!;

    public static float StartAlpha(bool open) => open ? 0 : 1;
    public static float EndAlpha(bool open) => open ? 1 : 0;

    public override void Set(bool open)
    {
        IsOpen = open;
        TweenUtils.SafeKill(Sequence);
        (start.Alpha, target.Alpha) = (StartAlpha(open), EndAlpha(open));
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        if (start.Alpha == StartAlpha(open) && target.Alpha == EndAlpha(open)) return;
        Sequence = new Sequence().Insert(0, start.FadeTo(StartAlpha(open), Duration)).Insert(0, target.FadeTo(EndAlpha(open), Duration));
    }
}
