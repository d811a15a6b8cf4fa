using System.Numerics;

namespace Hollyrest;

/// What speaks against sending a garden in: with places that must be filled, it can't be.
/// It comes up once the sheet on which it stands has arrived.
public class SubmissionPopupWarningLayout : Layout<string>
{
    const float RisesBy = 150;
    const double SecondsBefore = 0.65, Seconds = 1;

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
        // The sheet puts it in its place until then.
        rising = new Sequence().Insert(SecondsBefore, () => Show(true))
            .Insert(SecondsBefore, Tweens.Run(-RisesBy, 0, Seconds, y => content.AnchoredPosition = new(0, y)).Ease(Ease.OutQuint));
    }

    public override void OnDisable()
    {
        base.OnDisable();
        TweenUtils.SafeKill(rising);
    }

    /// Hidden, it keeps its place.
    public void Show(bool show) => Get<CanvasGroup>()!.Alpha = show ? 1 : 0;
}
