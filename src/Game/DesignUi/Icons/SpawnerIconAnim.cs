namespace Hollyrest;

/// Lets an icon over a slot grow in, shrink away, and give way under a finger.
public class SpawnerIconAnim : Component
{
    readonly Rectangle iconBG = null!;

    Tween? visibility, selection;

    /// Visibility that the icon has, or that it is being animated to.
    public bool IsVisible { get; private set; }

    static AnimCurves Curves => GameConstants.Anim.Curves;
    static AnimCurveDurations Durations => GameConstants.Anim.Durations;

    public void SetVisibility(bool visible)
    {
        TweenUtils.SafeKill(visibility);
        IsVisible = visible;
        Object.LocalScale = new(visible ? 1 : 0);
    }

    public void PlayVisibility(bool visible)
    {
        if (visible != IsVisible) RefreshVisibility(visible);
    }

    /// Goes on from the size that the icon has.
    public void RefreshVisibility(bool visible)
    {
        IsVisible = visible;
        var (curve, duration) = visible
            ? (Curves.SpawnerIconIn, Durations.SpawnerVisibilityInDuration)
            : (Curves.SpawnerIconOut, Durations.SpawnerVisiblityOutDuration);
        Play(ref visibility, Object, curve, duration, end: visible ? 1 : 0, from: AnimUtils.GetTimeEstimation(curve, Object.LocalScale.X));
    }

    public void PlayEntry(bool visible)
    {
        if (visible == IsVisible) return;
        IsVisible = visible;
        Play(ref visibility, Object, Curves.SpawnerIconIn, Durations.SpawnerEntryDuration, end: 1);
    }

    public void PlaySelect() => Play(ref selection, iconBG.Object, Curves.SpawnerSelected, Durations.SpawnerSelectDuration, end: 1);

    static void Play(ref Tween? running, SceneObject item, Curve curve, float duration, float end, float from = 0)
    {
        TweenUtils.SafeKill(running);
        item.LocalScale = new(curve.At(from));
        running = Tweens.Run(from, 1, duration * (1 - from), share => item.LocalScale = new(curve.At(share)))
            .Ease(Ease.Linear).With(item)
            .Then(() => item.LocalScale = new(end));
    }
}
