using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// A gift box that gives way under a hand, bursts open, and lets out what is in it.
public class FlyUpAnimationGiftBoxSource : FlyUpAnimationSource
{
    const float CrunchSeconds = 0.6f, OpenSeconds = 2, BackSeconds = 0.5f, Apart = 20, LidAngle = -25;

    static readonly Vector3 crunched = new(0.9f, 0.8f, 0.9f);

    readonly SceneObject root = null!, giftBox = null!;
    readonly CanvasGroup giftBoxCanvasGroup = null!, pricePillCanvasGroup = null!;
    readonly Rectangle splitGiftBoxTop = null!, splitGiftBoxBottom = null!;
    readonly Particles burstParticles = null!;
    readonly Label priceLabel = null!;

    public Ease SplitOpenSpeedCurve { get; set; } = Ease.OutCubic;

    Vector2 topPlace, bottomPlace;

    public override void OnCreate()
    {
        (topPlace, bottomPlace) = (splitGiftBoxTop.AnchoredPosition, splitGiftBoxBottom.AnchoredPosition);
        root.ActiveSelf = false;
    }

    public override IReadOnlyList<LineItem> PlayRewards(IReadOnlyList<LineItem> rewards, Vector3 sourcePosition)
    {
        if (rewards.Count == 0) return [];
        priceLabel.Text = TextFormat.ToCurrencyLabel(rewards[0]);
        var animation = new EffectsLayerAnimation { Sequence = GiftBoxSequence() }.HurryOnTap();
        animation.Sequence!.Insert(0, () => EffectsLayerController.Controller?.RequestScreenDimActivated(this));
        foreach (var reward in rewards) animation.Sequence.Insert(CrunchSeconds, () => new FlyUpAnimation(reward, sourcePosition).SourceAnimation(animation));
        EffectsLayerController.Controller?.InitializeAnimation(animation);
        return [];
    }

    Sequence GiftBoxSequence() => new Sequence()
        .Insert(0, Close)
        .Insert(0, giftBox.ScaleTo(crunched, CrunchSeconds).Ease(Ease.OutQuad))
        .Insert(CrunchSeconds, SplitOpenSequence().Ease(SplitOpenSpeedCurve))
        .Append(() => root.ActiveSelf = false);

    Sequence SplitOpenSequence() => new Sequence()
        .Insert(0, burstParticles.Play)
        .Insert(0, giftBox.ScaleTo(1, BackSeconds))
        .Insert(0, splitGiftBoxTop.SlideTo(topPlace + new Vector2(0, Apart), OpenSeconds))
        .Insert(0, splitGiftBoxTop.RotateLocalTo(new(0, 0, LidAngle), OpenSeconds))
        .Insert(0, splitGiftBoxBottom.SlideTo(bottomPlace - new Vector2(0, Apart), OpenSeconds))
        .Insert(OpenSeconds / 2, giftBoxCanvasGroup.FadeTo(0, OpenSeconds / 2))
        .Insert(OpenSeconds / 2, pricePillCanvasGroup.FadeTo(0, OpenSeconds / 2));

    void Close()
    {
        root.ActiveSelf = true;
        giftBox.LocalScale = Vector3.One;
        (giftBoxCanvasGroup.Alpha, pricePillCanvasGroup.Alpha) = (1, 1);
        (splitGiftBoxTop.AnchoredPosition, splitGiftBoxBottom.AnchoredPosition) = (topPlace, bottomPlace);
        splitGiftBoxTop.Object.LocalRotation = Quaternion.Identity;
    }
}
