using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// Gift box for the rewards of a video ad: it is squashed, bursts open and releases them.
public class FlyUpAnimationGiftBoxSource : FlyUpAnimationSource
{
    const float CrunchSeconds = 0.6f, OpenSeconds = 2, BackSeconds = 0.5f, HalfDistance = 20, LidAngle = -25;

    static readonly Vector3 crunchedScale = new(0.9f, 0.8f, 0.9f);

    readonly SceneObject root = null!, giftBox = null!;
    readonly CanvasGroup closedBoxCanvasGroup = null!, openBoxCanvasGroup = null!, pricePillCanvasGroup = null!;
    readonly ImageLoader giftBoxGreenImage = null!, splitGiftBoxTop = null!, splitGiftBoxBottom = null!;
    readonly Particles burstParticles = null!;
    readonly Label priceLabel = null!;

    public Ease SplitOpenSpeedCurve { get; set; } = Ease.OutCubic;

    public override void OnCreate() => root.ActiveSelf = false;

    /// Loads the images of the box. Called ahead of time, too, so that the box appears without delay.
    public void LoadImages()
    {
        giftBoxGreenImage.SetData(GameConstants.Images.GetImage(LoginRewardGiftBox.Full));
        splitGiftBoxTop.SetData(GameConstants.Images.GetImage(LoginRewardGiftBox.Lid));
        splitGiftBoxBottom.SetData(GameConstants.Images.GetImage(LoginRewardGiftBox.Bottom));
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
        .Insert(0, giftBox.ScaleTo(crunchedScale, CrunchSeconds).Ease(Ease.OutQuad))
        .Insert(CrunchSeconds, SplitOpenSequence().Ease(SplitOpenSpeedCurve))
        .Append(Clear);

    Sequence SplitOpenSequence() => new Sequence()
        .Insert(0, () =>
        {
            burstParticles.Play();
            (closedBoxCanvasGroup.Alpha, openBoxCanvasGroup.Alpha) = (0, 1);
        })
        .Insert(0, giftBox.ScaleTo(1, BackSeconds))
        .Insert(0, splitGiftBoxTop.SlideTo(new(0, HalfDistance), OpenSeconds))
        .Insert(0, splitGiftBoxTop.Object.RotateLocalTo(new(0, 0, LidAngle), OpenSeconds))
        .Insert(0, splitGiftBoxBottom.SlideTo(new(0, -HalfDistance), OpenSeconds))
        .Insert(OpenSeconds / 2, openBoxCanvasGroup.FadeTo(0, OpenSeconds / 2))
        .Insert(OpenSeconds / 2, pricePillCanvasGroup.FadeTo(0, OpenSeconds / 2));

    void Close()
    {
        root.ActiveSelf = true;
        LoadImages();
        giftBox.LocalScale = Vector3.One;
        (closedBoxCanvasGroup.Alpha, openBoxCanvasGroup.Alpha, pricePillCanvasGroup.Alpha) = (1, 0, 1);
        foreach (var half in (ImageLoader[])[splitGiftBoxTop, splitGiftBoxBottom])
            (half.Rectangle.AnchoredPosition, half.Object.LocalRotation) = (default, Quaternion.Identity);
    }

    void Clear()
    {
        root.ActiveSelf = false;
        foreach (var image in (ImageLoader[])[giftBoxGreenImage, splitGiftBoxTop, splitGiftBoxBottom]) image.Clear();
    }
}
