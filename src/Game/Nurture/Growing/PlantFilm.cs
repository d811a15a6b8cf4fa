using System.Numerics;

namespace Hollyrest;

/// A plant in its pot that moves for some seconds, where others would show a film. It is loaded ahead, so that it begins at once.
public sealed class PlantFilm(StillLife stage, bool repeats)
{
    /// Seconds of the larger movement: a plant that grows, and one that just stands in the light.
    const double GrowsFor = 5, SwaysFor = 9;

    const double Changes = 1.25;

    Package? film;

    /// What stands there, and where it is from. It stays until the next one plays.
    SceneObject? set;
    Package? playing;

    Tween? moving;

    /// Called at the end, unless it begins anew.
    public Action? Ended { get; set; }

    public bool IsPrepared => film?.Data is SceneObject;
    public bool Shows(Package? shown) => IsPrepared && film == shown;

    /// Takes one that is loaded.
    public void Prepare(Package shown)
    {
        if (Shows(shown) || shown.Data is not SceneObject) return;
        film?.RemoveReference();
        film = shown;
        shown.AddReference();
    }

    /// One that takes the place of another begins turned as that one was left.
    public void Play(PlantFilm? after = null)
    {
        if (film?.Data is not SceneObject template) return;
        var turned = (set.OrNull() ?? after?.set.OrNull())?.LocalAngles ?? new(0, 40, 0);
        after?.Hide();
        Hide();
        playing = film;
        playing.AddReference();
        set = stage.Add(template);
        moving = repeats ? Sway(set) : Grow(set, turned);
    }

    /// Turns a little to the light and back.
    static Tween Sway(SceneObject set)
    {
        set.LocalAngles = new(0, -14, 0);
        return set.RotateLocalTo(new(0, 14, 0), SwaysFor).Ease(Ease.InOutSine).Repeat(how: Repeating.Yoyo);
    }

    Tween Grow(SceneObject set, Vector3 turned)
    {
        set.LocalAngles = turned;
        return Change(set)
            .Insert(0, set.RotateLocalTo(new(0, -14, 0), GrowsFor).Ease(Ease.InOutSine))
            .Insert(GrowsFor, () => Ended?.Invoke())
            .With(set);
    }

    /// What the plant was until now trembles and draws in; what it has become unfolds out of the earth.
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

    /// Stands still, and stays in the picture.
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
        film?.RemoveReference();
        film = null;
    }
}
