using System.Numerics;

namespace Hollyrest;

/// Stands the footer upright beside the screen where the window has room for that, and lays it along the lower edge everywhere else.
public class FooterBar : Component
{
    static readonly Corners horizontalRadius = new(44, 44, 0, 0), verticalRadius = new(56);

    readonly SimpleContainer places = null!;

    SceneObject originalParent = null!;
    (Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Size, Vector2 Position) horizontalPlacement;
    bool isVertical;

    public override void OnCreate()
    {
        originalParent = Object.Parent!;
        horizontalPlacement = (Rectangle.AnchorMin, Rectangle.AnchorMax, Rectangle.Pivot, Rectangle.SizeDelta, Rectangle.AnchoredPosition);
    }

    /// The footer has to be in place before its first frame.
    public override void OnEnable() => UpdatePlacement();

    public override void OnUpdate() => UpdatePlacement();

    void UpdatePlacement()
    {
        if (CanvasManager.Instance?.Layers.Frame is { } frame && frame.HasRail != isVertical) Stand(frame.HasRail, frame.Rail.Object);
    }

    void Stand(bool upright, SceneObject rail)
    {
        isVertical = upright;
        Object.SetParent(upright ? rail : originalParent);
        if (upright) Rectangle.Fill();
        else (Rectangle.AnchorMin, Rectangle.AnchorMax, Rectangle.Pivot, Rectangle.SizeDelta, Rectangle.AnchoredPosition) = horizontalPlacement;
        if (Object.Get<Box>() is { } ground) ground.Radius = upright ? verticalRadius : horizontalRadius;
        // SimpleContainer only sets the size along its axis.
        foreach (var place in places.Children) place.Fill();
        places.Axis = upright ? Axis.Vertical : Axis.Horizontal;
        places.Refresh();
    }
}
