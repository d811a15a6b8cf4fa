using System.Numerics;

namespace Hollyrest;

/// Banner that announces a new title, and fades out while the title appears on the player's profile.
public class FlyUpBannerAnimation : Component
{
    const string Title = "ProfileUserTitle";
    const float FullScale = 1.7f, AppearSeconds = 0.4f, ShineDelay = 0.2f, FadeDelay = 1, FadeSeconds = 1, Pause = 0.5f;

    readonly CanvasGroup bannerCanvasGroup = null!;
    readonly ResultsShineAnimation shineAnimation = null!;
    readonly ImageLoader? picture;

    public float FullWidth => Rectangle.Width * FullScale;

    public void Clear()
    {
        shineAnimation.Clear();
        picture?.SetData(GameConstants.Images.GetImage(GameConstants.Images.TitleId));
        bannerCanvasGroup.Alpha = 1;
        bannerCanvasGroup.Object.LocalScale = Object.LocalScale = Vector3.One;
    }

    public Sequence AppearSequence() => new Sequence()
        .Insert(0, bannerCanvasGroup.Object.ScaleTo(FullScale, AppearSeconds))
        .Insert(ShineDelay, shineAnimation.ShineSequence());

    public Sequence DisappearSequence() => new Sequence()
        .Insert(0, ShowTitleSequence())
        .Insert(FadeDelay, bannerCanvasGroup.FadeTo(0, FadeSeconds))
        .AppendWait(Pause)
        .Append(static () => EffectsLayerContentRaiserController.Controller?.UnraiseTarget(Title))
        .AppendWait(Pause);

    /// Returns an empty sequence if the profile isn't visible.
    public Sequence ShowTitleSequence()
    {
        if (CanvasManager.Instance?.FindUITarget(Title) is not { } title) return new();
        return new Sequence()
            .Append(static () => EffectsLayerContentRaiserController.Controller?.RaiseTarget(Title))
            .Append(title.Get<UserTitlePopAnimation>()?.PopTitleSequence());
    }
}
