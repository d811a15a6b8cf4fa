using System.Numerics;

namespace Stage;

/// Finds what lies under a point: the graphic drawn last that takes pointers there.
static class Hits
{
    public static SceneObject? Topmost(Vector2 point)
    {
        for (int i = Scene.Roots.Count - 1; i >= 0; i--)
            if (Scene.Roots[i] is { Rectangle: not null } root && Below(root, point, open: true) is { } hit) return hit;
        return null;
    }

    /// Children are drawn over their parent, later ones over earlier ones. Open tells whether the groups above let pointers hit.
    static SceneObject? Below(SceneObject item, Vector2 point, bool open)
    {
        if (!item.ActiveSelf || item.IsDestroyed) return null;
        if (item.Get<CanvasGroup>() is { Enabled: true } group) open = group.BlocksPointer && (open || group.IgnoresParentGroups);
        for (int i = item.Children.Count - 1; i >= 0; i--)
            if (Below(item.Children[i], point, open) is { } hit) return hit;
        return open && IsHit(item, point) ? item : null;
    }

    static bool IsHit(SceneObject item, Vector2 point)
    {
        for (int i = 0; i < item.Components.Count; i++)
            if (item.Components[i] is Graphic { ReceivesPointer: true, IsActiveAndEnabled: true } graphic
                && Matrix4x4.Invert(item.ToWorld, out var toLocal) && graphic.IsHit(Vector2.Transform(point, toLocal))) return true;
        return false;
    }
}
