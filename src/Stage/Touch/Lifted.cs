using System.Numerics;

namespace Stage;

/// Z-order: moves an object to the top of the canvas for a while, and keeps it over the place where it belongs.
sealed class Lifted
{
    readonly SceneObject item, originalParent;
    readonly int index;
    readonly Vector2 position, sizeDelta, size;
    readonly Vector3 scale, place;

    public Lifted(SceneObject item)
    {
        var rectangle = item.Rectangle!;
        (this.item, originalParent, index) = (item, item.Parent!, item.SiblingIndex);
        (position, sizeDelta, size, scale, place) = (rectangle.AnchoredPosition, rectangle.SizeDelta, rectangle.Size, item.LocalScale, item.LocalPosition);
        var top = originalParent;
        while (top.Parent is { Rectangle: not null } above) top = above;
        item.SetParent(top);
        rectangle.Size = size;
        Follow();
    }

    /// Moves the object along with its original place. The width is set again, because the object's anchors may stretch it with the canvas.
    public void Follow()
    {
        item.Rectangle!.Width = size.X;
        item.LocalScale = scale * originalParent.WorldScale / item.Parent!.WorldScale;
        item.Position = Vector3.Transform(place, originalParent.ToWorld);
    }

    public void Return()
    {
        item.SetParent(originalParent);
        item.SiblingIndex = index;
        item.LocalScale = scale;
        (item.Rectangle!.AnchoredPosition, item.Rectangle.SizeDelta) = (position, sizeDelta);
    }
}
