using System.Numerics;

namespace Hollyrest;

/// The frame that holds all screens. It fills a phone's window; in a wide window it has margins and round corners, and the garden shows behind it.
public class ScreenFrame : Component
{
    const float FrameMargin = 32, CornerRadius = 60, RailDistance = 28, BottomFooterHeight = 142;

    /// Background of the screens and the mask that rounds their corners, both on the same object.
    readonly Box ground = null!;
    readonly Mask corners = null!;

    /// Parent of the screens. It extends beyond the window's upper edge, into the area of a phone's camera.
    readonly Rectangle content = null!;

    /// Landscape that shows behind the frame while no garden is rendered in the window.
    readonly SceneObject valley = null!;

    /// Height that the footer covers at the bottom of a screen, where lists have to end; 0 while the footer stands beside the screen.
    public static float FooterHeight => CanvasManager.Instance?.Layers.Frame.HasRail == true ? 0 : BottomFooterHeight;

    SceneObject? screen;

    /// Place for the footer beside the screen, in wide windows.
    public readonly Rectangle Rail = null!;

    public bool IsFramed { get; private set; }

    /// Whether there is room for the footer beside the screen.
    public bool HasRail { get; private set; }

    /// Whether the item is on the rail beside the screen, where the footer's tabs are stacked vertically.
    public static bool IsOnRail(SceneObject item) => CanvasManager.Instance?.Layers.Frame.Rail.Object.Holds(item) == true;

    static float Beside(Rectangle layer) => (layer.Width - CanvasLayers.MaxScreenWidth) / 2;

    static bool IsAsHighAsWindow(Rectangle popup) => popup.AnchorMin.Y != popup.AnchorMax.Y;

    /// Returns the margin above and below a popup. Only popups as high as the window have one, and only in wide windows.
    public static float VerticalMargin(Rectangle popup) =>
        IsAsHighAsWindow(popup) && popup.Object.Parent?.Rectangle is { } layer && Beside(layer) >= FrameMargin ? FrameMargin : 0;

    /// Limits a popup to the width of the screens below it. A popup as high as the window gets margins and round corners where the screens have them.
    public static void Limit(Rectangle popup)
    {
        if (popup.Object.Parent?.Rectangle is not { } layer) return;
        float size = popup.Object.Get<PopupSize>()?.Fitting ?? 1;
        var limited = popup.SizeDelta with { X = MathF.Min(layer.Width, CanvasLayers.MaxScreenWidth) / size - layer.Width };
        if (IsAsHighAsWindow(popup))
        {
            float air = VerticalMargin(popup), hidden = GlobalData.CanvasLayers?.Root.SizeDelta.Y ?? 0;
            limited.Y = (layer.Height - 2 * air) / size - layer.Height;
            if (popup.Object.Get<Mask>() is { } edge)
                (edge.Radius, edge.ClipMargin) = air > 0 ? (new(CornerRadius / size), new Edges(0, -hidden / size, 0, 0)) : (new Corners(), new Edges());
        }
        popup.SizeDelta = limited;
    }

    /// Fits the frame to the screen that is about to show. Called before the screen's own layout, which depends on its size.
    public void Hold(SceneObject? screen)
    {
        this.screen = screen;
        Fit();
    }

    public void Fit()
    {
        var root = Object.Parent!.Rectangle!;
        float free = Beside(root), above = root.SizeDelta.Y;
        bool showsGarden = screen.Exists() && screen.Get<WholeWindow>() is not null;
        IsFramed = free >= FrameMargin && !showsGarden;
        ground.Enabled = corners.Enabled = IsFramed;
        (ground.Rectangle.SizeDelta, ground.Rectangle.AnchoredPosition) = IsFramed
            ? (new(-2 * free, -2 * FrameMargin - above), new(0, -above / 2))
            : (Vector2.Zero, Vector2.Zero);
        (content.SizeDelta, content.AnchoredPosition) = IsFramed ? (new(0, above), new(0, above / 2)) : (Vector2.Zero, Vector2.Zero);
        HasRail = IsFramed && free >= Rail.Width + 2 * RailDistance;
        Rail.AnchoredPosition = new(-(CanvasLayers.MaxScreenWidth + Rail.Width) / 2 - RailDistance, -above / 2);
        valley.ActiveSelf = (IsFramed || showsGarden) && !Camera.IsInWindow;
    }
}
