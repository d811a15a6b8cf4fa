using System.Numerics;

namespace Stage;

/// Hit test: finds the topmost object under a point whose graphic receives pointers. Controls and scroll views are hit in their whole rectangle, whatever they
/// look like.
static class HitTest
{
    public static SceneObject? FindTopmost(Vector2 point)
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
            if (Canvas.All[i] is { OwnSize: null, IsActiveAndEnabled: true } canvas && Below(canvas.Object, point, open: true) is { } hit) return hit;
        return null;
    }

    /// Z-order: children are drawn over their parent, later ones over earlier ones. `open` tells whether the groups above let pointers hit.
    static SceneObject? Below(SceneObject item, Vector2 point, bool open)
    {
        if (!item.ActiveSelf || item.IsDestroyed) return null;
        if (item.Get<CanvasGroup>() is { Enabled: true } group) open &= group.BlocksPointer;
        if (item.Get<Mask>() is not { Enabled: true } || (ToLocal(item, point) is { } local && item.Rectangle!.Area.Contains(local)))
            for (int i = item.Children.Count - 1; i >= 0; i--)
                if (Below(item.Children[i], point, open) is { } hit) return hit;
        return open && IsHit(item, point) ? item : null;
    }

    static bool IsHit(SceneObject item, Vector2 point)
    {
        for (int i = 0; i < item.Components.Count; i++)
            if (item.Components[i] is { IsActiveAndEnabled: true } and (Graphic { ReceivesPointer: true } or Control or ScrollView)
                && ToLocal(item, point) is { } local && IsHit(item.Components[i], local)) return true;
        return false;
    }

    static bool IsHit(Component component, Vector2 local) => component is Graphic graphic ? graphic.IsHit(local) : component.Rectangle.Area.Contains(local);

    /// The point in the object's coordinates, or null for an object scaled to nothing. Inverts only the 2D part of the matrix, which is faster.
    static Vector2? ToLocal(SceneObject item, Vector2 point)
    {
        var world = item.ToWorld;
        float x = point.X - world.M41, y = point.Y - world.M42, size = world.M11 * world.M22 - world.M12 * world.M21;
        return size == 0 ? null : new((x * world.M22 - y * world.M21) / size, (y * world.M11 - x * world.M12) / size);
    }
}
