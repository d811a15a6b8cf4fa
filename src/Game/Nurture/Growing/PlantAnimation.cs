using System.Numerics;

namespace Hollyrest;

/// Plays an animated 3D scene of a potted plant, either once as it grows or in a loop. A scene can be prepared ahead, so that it starts at once.
public sealed class PlantAnimation(PreviewScene stage, bool repeats)
{
    /// Seconds that a plant takes to grow, and to sway from one side to the other.
    const double GrowSeconds = 5, SwaySeconds = 9;

    const double Changes = 1.25;

    Package? preparedPackage;

    /// The scene that is shown, and the package it comes from. Both stay after the end, until the next animation plays.
    SceneObject? set;
    Package? playing;

    Tween? moving;

    /// Called at the end of the animation; never for a loop.
    public Action? Ended { get; set; }

    public bool IsPrepared => preparedPackage?.Data is SceneObject;
    public bool Shows(Package? shown) => IsPrepared && preparedPackage == shown;

    /// Sets the scene to play next, from a package that has loaded.
    public void Prepare(Package shown)
    {
        if (Shows(shown) || shown.Data is not SceneObject) return;
        preparedPackage?.RemoveReference();
        preparedPackage = shown;
        shown.AddReference();
    }

    /// Plays the prepared scene. With `after`, it replaces that animation and continues from its rotation.
    public void Play(PlantAnimation? after = null)
    {
        if (preparedPackage?.Data is not SceneObject template) return;
        var turned = (set.OrNull() ?? after?.set.OrNull())?.LocalAngles ?? new(0, 40, 0);
        after?.Hide();
        Hide();
        playing = preparedPackage;
        playing.AddReference();
        set = stage.Add(template);
        moving = repeats ? Sway(set) : Grow(set, turned);
    }

    static Tween Sway(SceneObject set)
    {
        set.LocalAngles = new(0, -14, 0);
        return set.RotateLocalTo(new(0, 14, 0), SwaySeconds).Ease(Ease.InOutSine).Repeat(how: Repeating.Yoyo);
    }

    Tween Grow(SceneObject set, Vector3 turned)
    {
        set.LocalAngles = turned;
        return Change(set)
            .Insert(0, set.RotateLocalTo(new(0, -14, 0), GrowSeconds).Ease(Ease.InOutSine))
            .Insert(GrowSeconds, () => Ended?.Invoke())
            .With(set);
    }

    /// Animates the change to a new stage: the scene's object "before" trembles and shrinks, and "after" grows in its place.
    public static Sequence Change(SceneObject set)
    {
        var growing = new Sequence();
        if (set.Find("before") is { } before)
            growing.Insert(0, before.Wobble(new(0, 0, 5), Changes, 7))
                .Insert(0, before.ScaleTo(before.LocalScale * 1.07f, Changes * 0.7).Ease(Ease.InOutSine))
                .Insert(Changes * 0.7, before.ScaleTo(0, Changes * 0.4).Ease(Ease.InBack));
        if (set.Find("after") is { } after)
        {
            var full = after.LocalScale;
            (after.LocalScale, after.LocalAngles) = (Vector3.Zero, new(0, 150, 0));
            growing.Insert(Changes, after.ScaleTo(full * new Vector3(0.7f, 1.06f, 0.7f), 1.3).Ease(Ease.OutCubic))
                .Insert(Changes + 1.3, after.ScaleTo(full, 1.1).Ease(Ease.OutElastic))
                .Insert(Changes, after.RotateLocalTo(Vector3.Zero, 2.4).Ease(Ease.OutCubic));
        }
        return growing;
    }

    /// Stops the animation, and leaves the plant visible.
    public void Stop() => TweenUtils.SafeKill(moving);

    public void Hide()
    {
        Stop();
        if (set.Exists()) set.Destroy();
        playing?.RemoveReference();
        (set, playing) = (null, null);
    }

    public void Clear()
    {
        Hide();
        preparedPackage?.RemoveReference();
        preparedPackage = null;
    }
}
