using System.Numerics;

namespace Stage;

/// Finds what lies under a point: the graphic drawn last that takes pointers there.
static class Hits
{
    public static SceneObject? Topmost(Vector2 point)
    {
        for (int i = Canvas.All.Count - 1; i >= 0; i--)
            if (Canvas.All[i] is { OwnSize: null, IsActiveAndEnabled: true } canvas && Below(canvas.Object, point, open: true) is { } hit) return hit;
        return null;
    }

    /// Children are drawn over their parent, later ones over earlier ones. Open tells whether the groups above let pointers hit.
    static SceneObject? Below(SceneObject item, Vector2 point, bool open)
    {
        if (!item.ActiveSelf || item.IsDestroyed) return null;
        if (item.Get<CanvasGroup>() is { Enabled: true } group) open = group.BlocksPointer && (open || group.IgnoresParentGroups);
        if (item.Get<Mask>() is not { Enabled: true } || (ToLocal(item, point) is { } local && item.Rectangle!.Area.Contains(local)))
            for (int i = item.Children.Count - 1; i >= 0; i--)
                if (Below(item.Children[i], point, open) is { } hit) return hit;
        return open && IsHit(item, point) ? item : null;
    }

    static bool IsHit(SceneObject item, Vector2 point)
    {
        for (int i = 0; i < item.Components.Count; i++)
            if (item.Components[i] is Graphic { ReceivesPointer: true, IsActiveAndEnabled: true } graphic
                && ToLocal(item, point) is { } local && graphic.IsHit(local)) return true;
        return false;
    }

    /// Null for what is shrunk to nothing.
    static Vector2? ToLocal(SceneObject item, Vector2 point) =>
        Matrix4x4.Invert(item.ToWorld, out var toLocal) ? Vector2.Transform(point, toLocal) : null;
}
