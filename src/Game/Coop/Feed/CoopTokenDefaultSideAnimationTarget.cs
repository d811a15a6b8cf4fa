using System.Numerics;

namespace Hollyrest;

/// Fly-up target for tokens while the event's button is out of sight: a counter slides in at the side.
public class CoopTokenDefaultSideAnimationTarget : FlyUpAnimationTarget
{
    const double SlideSeconds = 0.5, StaySeconds = 0.5;
    const float Hit = 1.3f;

    readonly Rectangle counter = null!;
    readonly ImageLoader token = null!;
    readonly Label counterLabel = null!;

    long displayCount;
    Sequence? tokenHitSequence;

    public override void OnCreate() => counter.AnchoredPosition = new(HiddenPosX, 0);

    float HiddenPosX => Rectangle.Width;

    /// Where the counter stands once it has slid in.
    public override Vector3 GetTargetPosition(FlyUpAnimation flyUp) => new(Rectangle.WorldArea.Center, 0);

    public override bool IsAvailable(FlyUpAnimation flyUp) => flyUp.LineItem.IsCoopToken();

    public override Sequence TargetSequence(FlyUpAnimation flyUp) => base.TargetSequence(flyUp)
        .Insert(0, () =>
        {
            counter.Object.Get<CanvasGroup>().SetAlpha(1);
            token.SetData(GlobalData.CoopData?.CurrencyData?.ImageMedium);
            Show(CoopManager.CurrentCoopTokens - flyUp.LineItem.c);
        })
        .Insert(0, counter.SlideToX(0, SlideSeconds))
        .Append(() => Show(CoopManager.CurrentCoopTokens))
        .AppendWait(StaySeconds)
        .Append(counter.SlideToX(HiddenPosX, SlideSeconds))
        .Append(() => counter.Object.Get<CanvasGroup>().SetAlpha(0));

    void Show(long count) => counterLabel.Text = $"{displayCount = Math.Max(0, count)}";

    public override void OnFlyUpHitsTarget()
    {
        Show(Math.Min(displayCount + 1, CoopManager.CurrentCoopTokens));
        TweenUtils.SafeKill(tokenHitSequence);
        tokenHitSequence = new Sequence().Append(token.ScaleTo(Hit, 0.2)).Append(token.ScaleTo(1, 0.4));
    }
}
