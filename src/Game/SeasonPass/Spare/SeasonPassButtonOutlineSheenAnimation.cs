namespace Hollyrest;

/// Sheen whose light moves from the label to the badge halfway.
public class SeasonPassButtonOutlineSheenAnimation : SeasonPassButtonSheenAnimation
{
    readonly CanvasGroup badgeSheen = null!;

    protected override CanvasGroup SecondSheen => badgeSheen;

    protected override Sequence Fade(Sequence running) => running
        .Insert(0, () => (pillSheen.Alpha, badgeSheen.Alpha) = (1, 0))
        .Insert(Duration / 2, () => (pillSheen.Alpha, badgeSheen.Alpha) = (0, 1))
        .Insert(Duration, () => badgeSheen.Alpha = 0);
}
