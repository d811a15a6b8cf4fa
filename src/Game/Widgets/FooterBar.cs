using System.Numerics;

namespace Hollyrest;

/// Stands the footer upright beside the screen where the window has room for that, and lays it along the lower edge everywhere else.
public class FooterBar : Component
{
    static readonly Corners lyingRadius = new(44, 44, 0, 0), uprightRadius = new(56);

    readonly SimpleContainer places = null!;

    SceneObject home = null!;
    (Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Size, Vector2 Position) lying;
    bool isUpright;

    public override void OnCreate()
    {
        home = Object.Parent!;
        lying = (Rectangle.AnchorMin, Rectangle.AnchorMax, Rectangle.Pivot, Rectangle.SizeDelta, Rectangle.AnchoredPosition);
    }

    /// The footer has to be in place before its first frame.
    public override void OnEnable() => FindPlace();

    public override void OnUpdate() => FindPlace();

    void FindPlace()
    {
        if (CanvasManager.Instance?.Layers.Frame is { } frame && frame.HasRail != isUpright) Stand(frame.HasRail, frame.Rail.Object);
    }

    void Stand(bool upright, SceneObject rail)
    {
        isUpright = upright;
        Object.SetParent(upright ? rail : home);
        if (upright) Rectangle.Fill();
        else (Rectangle.AnchorMin, Rectangle.AnchorMax, Rectangle.Pivot, Rectangle.SizeDelta, Rectangle.AnchoredPosition) = lying;
        if (Object.Get<Box>() is { } ground) ground.Radius = upright ? uprightRadius : lyingRadius;
        // SimpleContainer only sets the size along its axis.
        foreach (var place in places.Children) place.Fill();
        places.Axis = upright ? Axis.Vertical : Axis.Horizontal;
        places.Refresh();
    }
}
