using System.Numerics;

namespace Hollyrest;

/// Flies a newly won title to its place on the profile, or to the profile tab of the footer.
public class TitleAchievementAnimationController : Component
{
    const string Title = "ClaimTitleContent";
    const double BrightenLeadSeconds = 0.6, Lowering = 0.2, TabHideLeadSeconds = 0.1;
    const float TabShowSeconds = 0.7f, TabGrowSeconds = 0.1f, TabHideSeconds = 0.3f, TabGrownScale = 1.2f;

    readonly TitleAchievementFlyUpAnimation titleAchievementFlyUpAnimation = null!;

    /// Icon that pops up over the profile tab to receive the title.
    readonly SceneObject footerTab = null!;

    public static TitleAchievementAnimationController? Controller => EffectsLayerController.Controller?.TitleAchievementAnimationController;

    public override void OnCreate() => footerTab.LocalScale = Vector3.Zero;

    public EffectsLayerAnimation TitleClaimAnimation(Vector3 sourcePosition, Vector3 destination)
    {
        var sequence = new Sequence()
            .Insert(0, titleAchievementFlyUpAnimation.FullSequence(sourcePosition, destination))
            .Insert(0, () => Dim(true))
            .Insert(0, static () => Raise(true))
            .Insert(0, static () => EventManager.Invoke(AudioEvent.OnGainTitle));
        double end = sequence.Duration;
        return new() { Sequence = sequence.Insert(end - BrightenLeadSeconds, () => Dim(false)).Insert(end - Lowering, static () => Raise(false)) };
    }

    public EffectsLayerAnimation TitleToFooterAnimation(Vector3 sourcePosition, Vector3 destination)
    {
        footerTab.Position = destination;
        var sequence = new Sequence()
            .Insert(0, titleAchievementFlyUpAnimation.ToTargetSequence(sourcePosition, destination))
            .Insert(0, () => Dim(true))
            .Insert(0, static () => Raise(true))
            .Insert(0, footerTab.ScaleTo(1, TabShowSeconds));
        var hiding = new Sequence().Append(footerTab.ScaleTo(TabGrownScale, TabGrowSeconds)).Append(footerTab.ScaleTo(0, TabHideSeconds));
        sequence.Insert(sequence.Duration - TabHideLeadSeconds, hiding.Ease(Ease.InQuad)).Append(() => Dim(false)).Append(static () => Raise(false));
        return new() { Sequence = sequence };
    }

    void Dim(bool dim) => EffectsLayerController.Controller?.Dim(this, dim);
    static void Raise(bool raise) => EffectsLayerController.Controller?.Raise(Title, raise);
}
