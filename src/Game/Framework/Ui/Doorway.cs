using System.Numerics;

namespace Hollyrest;

/// A picture that grows out of its screen until it fills the window. The next screen opens behind it, and comes in sight as it fades.
public class Doorway : Component
{
    const double GrowSeconds = 0.45, ClearSeconds = 0.35;

    readonly Image picture = null!;
    Tween? clearing;

    CanvasGroup Group => Get<CanvasGroup>()!;

    /// Ends as soon as nothing else is in sight.
    public Task Grow(Picture garden, Rect area)
    {
        TweenUtils.SafeKill(clearing);
        Object.ActiveSelf = true;
        Group.Alpha = 1;
        var place = picture.Rectangle;
        float scale = Rectangle.WorldArea.Width / Rectangle.Width;
        (picture.Picture, place.SizeDelta, place.Object.Position) = (garden, area.Size / scale, new(area.Center, 0));
        // Its round corners end outside.
        var whole = Rectangle.Size + new Vector2(2 * picture.Radius.Largest);
        return new Sequence().With(this)
            .Join(place.SlideTo(default, GrowSeconds).Ease(Ease.InOutCubic))
            .Join(place.Object.ResizeTo(whole, GrowSeconds).Ease(Ease.InOutCubic))
            .Then(Clear).Ended();
    }

    void Clear() => clearing = Group.FadeTo(0, ClearSeconds).With(this).Then(() =>
    {
        Object.ActiveSelf = false;
        picture.Picture = null;
    });
}
