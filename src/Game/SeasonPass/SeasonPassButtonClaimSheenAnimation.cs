namespace Hollyrest;

/// Sheen while a reward can be claimed: a light with a smaller one inside.
public class SeasonPassButtonClaimSheenAnimation : SeasonPassButtonSheenAnimation
{
    const double FadeOutSeconds = 1;

    readonly CanvasGroup innerPillSheen = null!;

    protected override CanvasGroup SecondSheen => innerPillSheen;

    protected override Sequence Fade(Sequence running) => running
        .Insert(0, pillSheen.FadeTo(1, 0.2)).Insert(0.3 * Duration, innerPillSheen.FadeTo(1, 0.4))
        .Insert(Duration - FadeOutSeconds, pillSheen.FadeTo(0, FadeOutSeconds)).Insert(Duration - FadeOutSeconds, innerPillSheen.FadeTo(0, FadeOutSeconds));
}
