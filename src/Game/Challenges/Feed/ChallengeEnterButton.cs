using System.Numerics;

namespace Hollyrest;

/// Leads into a garden. It draws together into a flower while that is on its way.
public class ChallengeEnterButton : Component
{
    const float Light = 0.12f, ShadowAlpha = 0.4f;

    readonly LoadingAnimation loadingAnimation = null!;
    readonly CanvasGroup labels = null!;
    readonly SceneObject continueLabel = null!, enterLabel = null!;
    readonly Box ground = null!;

    Sequence? fullSequence;
    Vector2? startingSize;

    public float FadeDuration { get; set; } = 0.12f;
    public float MorphDuration { get; set; } = 0.3f;
    public Ease MorphCurve { get; set; } = Ease.InOutCubic;

    /// A little lighter above, and with a shadow of its own.
    public void SetColor(Color color)
    {
        ground.Gradient = new([Color.Lerp(color, Color.White, Light), color]);
        ground.Shadows = [new(color.WithAlpha(ShadowAlpha), new(0, -4), 14)];
    }

    public void SetChallengeButton(bool isSaved) => (continueLabel.ActiveSelf, enterLabel.ActiveSelf) = (isSaved, !isSaved);

    public void PlayEnterAnimation()
    {
        StopAnimations();
        startingSize = ground.Rectangle.SizeDelta;
        float round = ground.Rectangle.Height - ground.Rectangle.Width;
        fullSequence = new Sequence().With(this)
            .Insert(0, labels.FadeTo(0, FadeDuration))
            .Insert(FadeDuration, ground.Object.ResizeTo(startingSize.Value + new Vector2(round, 0), MorphDuration).Ease(MorphCurve))
            .Insert(FadeDuration, ground.FadeTo(0, MorphDuration))
            .Insert(FadeDuration, loadingAnimation.AnimateInAndStart());
    }

    /// Back to the button that it was.
    public void StopAnimations()
    {
        TweenUtils.SafeKill(fullSequence);
        fullSequence = null;
        if (startingSize is { } size) ground.Rectangle.SizeDelta = size;
        startingSize = null;
        ground.SetAlpha(1);
        labels.Alpha = 1;
        loadingAnimation.Stop();
        loadingAnimation.SetInvisibleStartingState();
    }

    public void Refresh() => StopAnimations();

    public void Clear()
    {
        StopAnimations();
        SetChallengeButton(false);
    }
}
