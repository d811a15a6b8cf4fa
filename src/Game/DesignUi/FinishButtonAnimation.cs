namespace Hollyrest;

/// Lets the button that finishes a garden appear where the progress was shown.
public class FinishButtonAnimation : Component
{
    readonly CanvasGroup textCanvasGroup = null!, bgCanvasGroup = null!;
    readonly RepeatingLightSheenAnimation lightSheen = null!;

    Sequence? mainSequence;

    public override void OnDisable()
    {
        TweenUtils.SafeKill(mainSequence);
        textCanvasGroup.Alpha = bgCanvasGroup.Alpha = 1;
    }

    public void Prepare() => textCanvasGroup.Alpha = bgCanvasGroup.Alpha = 0;

    public void Play()
    {
        TweenUtils.SafeKill(mainSequence);
        mainSequence = new Sequence()
            .Insert(0, textCanvasGroup.FadeTo(1, 0.5))
            .Insert(0.2, () => lightSheen.ControlledRepeatSheen(0, loop: true))
            .Insert(0.4, bgCanvasGroup.FadeTo(1, 0.3));
    }
}
