using System.Numerics;

namespace Hollyrest;

/// Button that enters a challenge. While the garden loads, it morphs into a loading animation.
public class ChallengeEnterButton : Component
{
    const float Light = 0.12f, ShadowAlpha = 0.4f;

    readonly LoadingAnimation loadingAnimation = null!;
    readonly CanvasGroup labels = null!;
    readonly SceneObject continueLabel = null!, enterLabel = null!;
    readonly Box ground = null!;

    Sequence? fullSequence;
    Vector2? startingSize;
    Color color;

    public float FadeDuration { get; set; } = 0.12f;
    public float MorphDuration { get; set; } = 0.3f;
    public Ease MorphCurve { get; set; } = Ease.InOutCubic;

    public void SetColor(Color color)
    {
        this.color = color;
        Tint(color);
        ground.Shadows = [new(color.WithAlpha(ShadowAlpha), new(0, -4), 14)];
    }

    void Tint(Color color) => ground.Gradient = new([Color.Lerp(color, Color.White, Light), color]);

    public void SetChallengeButton(bool isSaved) => (continueLabel.ActiveSelf, enterLabel.ActiveSelf) = (isSaved, !isSaved);

    public void PlayEnterAnimation()
    {
        StopAnimations();
        startingSize = ground.Rectangle.SizeDelta;
        float round = ground.Rectangle.Height - ground.Rectangle.Width;
        var petal = Styles.Get<Color>("leaf");
        fullSequence = new Sequence().With(this)
            .Insert(0, labels.FadeTo(0, FadeDuration))
            .Insert(0, Tweens.Run(0, 1, FadeDuration, share => Tint(Color.Lerp(color, petal, share))))
            .Insert(FadeDuration, () => ground.Shadows = [])
            .Insert(FadeDuration, ground.Object.ResizeTo(startingSize.Value + new Vector2(round, 0), MorphDuration).Ease(MorphCurve))
            .Insert(FadeDuration, ground.FadeTo(0, MorphDuration))
            .Insert(FadeDuration, loadingAnimation.ScaleTo(1, MorphDuration))
            .Insert(FadeDuration + MorphDuration, loadingAnimation.Play);
    }

    public void StopAnimations()
    {
        TweenUtils.SafeKill(fullSequence);
        fullSequence = null;
        if (startingSize is { } size) ground.Rectangle.SizeDelta = size;
        startingSize = null;
        SetColor(color);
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
