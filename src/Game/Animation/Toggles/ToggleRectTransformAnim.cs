using System.Numerics;

namespace Hollyrest;

/// Takes its object from the place, size and anchors of one marker to those of another.
public class ToggleRectTransformAnim : ToggleAnimation
{
    readonly Rectangle openRT = null!, closeRT = null!;

    public override void Set(bool open)
    {
        IsOpen = open;
        RectTransformUtilities.CopyTo(open ? openRT : closeRT, Rectangle);
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        Sequence = new();
        Follow(open ? openRT : closeRT, static r => r.AnchorMax, static (r, value) => r.AnchorMax = value);
        Follow(open ? openRT : closeRT, static r => r.AnchorMin, static (r, value) => r.AnchorMin = value);
        Follow(open ? openRT : closeRT, static r => r.Pivot, static (r, value) => r.Pivot = value);
        Follow(open ? openRT : closeRT, static r => r.SizeDelta, static (r, value) => r.SizeDelta = value);
        Follow(open ? openRT : closeRT, static r => r.AnchoredPosition, static (r, value) => r.AnchoredPosition = value);
    }

    void Follow(Rectangle marker, Func<Rectangle, Vector2> get, Action<Rectangle, Vector2> set) =>
        Sequence!.Insert(0, Tweens.To(() => get(Rectangle), value => set(Rectangle, value), get(marker), Duration).With(this));
}
