using System.Numerics;

namespace Hollyrest;

/// A plant in its pot that moves for some seconds, where others would show a film. It is loaded ahead, so that it begins at once.
public sealed class PlantFilm(StillLife stage, bool repeats)
{
    /// Of the larger movement: a plant that grows, and one that just stands in the light.
    const double GrowsFor = 5, SwaysFor = 9;

    const double Changes = 1.25;

    Package? plant, before;
    SceneObject? set, grown, former;
    Tween? moving;

    /// Called at the end, unless it begins anew.
    public Action? Ended { get; set; }

    public bool IsPrepared => set.Exists();

    /// Whether these are the plants that it would show.
    public bool Shows(Package? shown, Package? earlier = null) => IsPrepared && plant == shown && before == earlier;

    /// Takes the plant, and where it grows what it was until now. Both are loaded.
    public void Prepare(Package shown, Package? earlier = null)
    {
        if (Shows(shown, earlier) || shown.Data is not SceneObject template) return;
        Clear();
        (plant, before) = (shown, earlier);
        shown.AddReference();
        earlier?.AddReference();
        set = stage.AddEmpty("film");
        grown = PlantIn(stage.Add(template, set));
        if (earlier?.Data is SceneObject old)
        {
            var pot = stage.Add(old, set);
            former = PlantIn(pot);
            // One pot is enough.
            foreach (var part in former?.Parent?.Children ?? []) part.ActiveSelf = part == former;
        }
        set.ActiveSelf = false;
    }

    /// A pot and the plant in it, in this order.
    static SceneObject? PlantIn(SceneObject potted)
    {
        while (potted.Children is [var only]) potted = only;
        return potted.Children is [_, var plant, ..] ? plant : null;
    }

    public void Play()
    {
        if (set is null) return;
        set.ActiveSelf = true;
        TweenUtils.SafeKill(moving);
        moving = repeats ? Sway(set) : Grow(set);
    }

    /// Turns a little to the light and back.
    static Tween Sway(SceneObject set)
    {
        set.LocalAngles = new(0, -14, 0);
        return set.RotateLocalTo(new(0, 14, 0), SwaysFor).Ease(Ease.InOutSine).Repeat(how: Repeating.Yoyo);
    }

    /// What the plant was until now trembles and draws in; what it has become unfolds out of the earth.
    Tween Grow(SceneObject set)
    {
        set.LocalAngles = new(0, 40, 0);
        var growing = new Sequence()
            .Insert(0, set.RotateLocalTo(new(0, -14, 0), GrowsFor).Ease(Ease.InOutSine))
            .Insert(GrowsFor, () => Ended?.Invoke());
        if (grown is not null)
        {
            var full = grown.LocalScale;
            grown.LocalScale = Vector3.Zero;
            grown.LocalAngles = new(0, 150, 0);
            growing.Insert(Changes, grown.ScaleTo(full * new Vector3(0.7f, 1.06f, 0.7f), 1.3).Ease(Ease.OutCubic))
                .Insert(Changes + 1.3, grown.ScaleTo(full, 1.1).Ease(Ease.OutElastic))
                .Insert(Changes, grown.RotateLocalTo(Vector3.Zero, 2.4).Ease(Ease.OutCubic));
        }
        if (former is not null)
            growing.Insert(0, former.Wobble(new(0, 0, 5), Changes, 7))
                .Insert(0, former.ScaleTo(former.LocalScale * 1.07f, Changes * 0.7).Ease(Ease.InOutSine))
                .Insert(Changes * 0.7, former.ScaleTo(0, Changes * 0.4).Ease(Ease.InBack));
        return growing.With(set);
    }

    /// Stands still, and stays in the picture.
    public void Stop() => TweenUtils.SafeKill(moving);

    public void Hide()
    {
        Stop();
        if (set.Exists()) set.ActiveSelf = false;
    }

    public void Clear()
    {
        Stop();
        if (set.Exists()) set.Destroy();
        (set, grown, former) = (null, null, null);
        plant?.RemoveReference();
        before?.RemoveReference();
        (plant, before) = (null, null);
    }
}
