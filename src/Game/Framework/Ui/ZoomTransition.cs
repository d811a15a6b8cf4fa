using System.Numerics;

namespace Hollyrest;

/// Screen transition: a picture grows until it fills the window, and fades out over the next screen, which has opened behind it.
public class ZoomTransition : Component
{
    const double GrowSeconds = 0.45, ClearSeconds = 0.35;

    readonly Image picture = null!;
    Tween? clearing;

    CanvasGroup Group => Get<CanvasGroup>()!;

    /// Grows the picture from the given area, in screen pixels. The task ends when the picture fills the window.
    public Task Grow(Picture garden, Rect area)
    {
        TweenUtils.SafeKill(clearing);
        Object.ActiveSelf = true;
        Group.Alpha = 1;
        var place = picture.Rectangle;
        float scale = Rectangle.WorldArea.Width / Rectangle.Width;
        (picture.Picture, place.SizeDelta, place.Object.Position) = (garden, area.Size / scale, new(area.Center, 0));
        // Grows beyond the window by the corner radius, so that the rounded corners are out of sight.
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
