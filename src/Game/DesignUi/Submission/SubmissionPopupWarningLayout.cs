using System.Numerics;

namespace Hollyrest;

/// Warning in the submission popup about what the garden still lacks. It slides up once the popup has opened.
public class SubmissionPopupWarningLayout : Layout<string>
{
    const float RiseDistance = 150;
    const double RiseDelay = 0.65, Seconds = 1;

    readonly Label label = null!;
    readonly Box ground = null!;
    readonly Rectangle content = null!;

    Sequence? rising;

    protected override void Take(string warning)
    {
        label.Text = warning;
        bool isAboutPlaces = warning == StringConstants.MissingRequiredItems || warning == StringConstants.MissingOneRequiredItem;
        ground.Gradient = GameConstants.SpawnerGradients.For(isAboutPlaces);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Show(false);
        // The warning stays hidden until the popup has opened and its layout is complete.
        rising = new Sequence().Insert(RiseDelay, () => Show(true))
            .Insert(RiseDelay, Tweens.Run(-RiseDistance, 0, Seconds, y => content.AnchoredPosition = new(0, y)).Ease(Ease.OutQuint));
    }

    public override void OnDisable()
    {
        base.OnDisable();
        TweenUtils.SafeKill(rising);
    }

    /// Changes the alpha only, so that the warning keeps its place in the layout.
    public void Show(bool show) => Get<CanvasGroup>()!.Alpha = show ? 1 : 0;
}
