using Hollyrest;

namespace Tollmere.Ads;

/// Animations of the banner that offers the season pass against ads: slides it in, and replaces the offer with the thanks.
public class TurnOffAdsBannerAnimation : Component
{
    const float Pause = 0.3f;

    readonly Rectangle bannerRT = null!;
    readonly CanvasGroup bannerCanvasGroup = null!, orangeMessageCanvasGroup = null!, greenMessageCanvasGroup = null!;

    Sequence? sequence;

    public float SlideDuration { get; set; } = 0.4f;
    public Ease ShowCurve { get; set; } = Ease.OutBack;
    public Ease HideCurve { get; set; } = Ease.InQuad;
    public float VisibleAnchorPosY { get; set; } = -1;
    public float HiddenAnchorPosY { get; set; } = -62;

    /// Hides the banner without an animation and resets it to the offer.
    public void Clear()
    {
        TweenUtils.SafeKill(sequence);
        bannerRT.AnchoredPosition = new(0, HiddenAnchorPosY);
        bannerCanvasGroup.Alpha = 0;
        SetMessage(isOffer: true);
    }

    public void ShowBanner(bool show) => Play(show ? Show() : Hide());

    public void OnAdsRemoved() => Play(Hide().Append(() => SetMessage(isOffer: false)).Append(Show()));

    void SetMessage(bool isOffer) => (orangeMessageCanvasGroup.Alpha, greenMessageCanvasGroup.Alpha) = isOffer ? (1, 0) : (0, 1);

    void Play(Sequence next)
    {
        TweenUtils.SafeKill(sequence);
        sequence = next;
    }

    Sequence Show() => new Sequence().Insert(Pause, Slide(VisibleAnchorPosY).Ease(ShowCurve)).Insert(Pause, bannerCanvasGroup.FadeTo(1, SlideDuration / 2));
    Sequence Hide() =>
        new Sequence().Insert(0, Slide(HiddenAnchorPosY).Ease(HideCurve)).Insert(SlideDuration / 2, bannerCanvasGroup.FadeTo(0, SlideDuration / 2));
    Tween Slide(float height) => bannerRT.Object.SlideToY(height, SlideDuration);
}
