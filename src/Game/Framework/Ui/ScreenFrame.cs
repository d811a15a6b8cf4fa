using System.Numerics;

namespace Hollyrest;

/// What the screens stand in. It fills the window of a phone; in a wide one it has air around it and round corners, and the garden behind it shows.
public class ScreenFrame : Component
{
    const float Air = 32, Roundness = 60, RailDistance = 28, LyingFooter = 142;

    /// Lies under the screens and cuts their corners, on the same object.
    readonly Box ground = null!;
    readonly Mask corners = null!;

    /// Holds the screens. Like them it reaches beyond the upper edge, where phones have a camera.
    readonly Rectangle content = null!;

    /// What stands behind until a garden does.
    readonly SceneObject valley = null!;

    /// What a footer that lies below covers of the screen. Lists end above it.
    public static float FooterHeight => CanvasManager.Instance?.Layers.Frame.HasRail == true ? 0 : LyingFooter;

    SceneObject? screen;

    /// Beside the screen, for the footer.
    public readonly Rectangle Rail = null!;

    public bool IsFramed { get; private set; }

    /// Whether there is room for the footer beside the screen.
    public bool HasRail { get; private set; }

    /// Tabs stand one above the other there.
    public static bool IsOnRail(SceneObject item) => CanvasManager.Instance?.Layers.Frame.Rail.Object.Holds(item) == true;

    static float Beside(Rectangle layer) => (layer.Width - CanvasLayers.WidestScreen) / 2;

    static bool IsAsHighAsWindow(Rectangle popup) => popup.AnchorMin.Y != popup.AnchorMax.Y;

    /// What stays free above and below a popup.
    public static float AirAround(Rectangle popup) =>
        IsAsHighAsWindow(popup) && popup.Object.Parent?.Rectangle is { } layer && Beside(layer) >= Air ? Air : 0;

    /// A popup is no wider than the screens below it. One that is as high as the window has air around it where they have, and round corners.
    public static void Limit(Rectangle popup)
    {
        if (popup.Object.Parent?.Rectangle is not { } layer) return;
        float size = popup.Object.Get<PopupSize>()?.Fitting ?? 1;
        var limited = popup.SizeDelta with { X = MathF.Min(layer.Width, CanvasLayers.WidestScreen) / size - layer.Width };
        if (IsAsHighAsWindow(popup))
        {
            float air = AirAround(popup), hidden = GlobalData.CanvasLayers?.Root.SizeDelta.Y ?? 0;
            limited.Y = (layer.Height - 2 * air) / size - layer.Height;
            if (popup.Object.Get<Mask>() is { } edge) (edge.Radius, edge.Beyond) = air > 0 ? (new(Roundness / size), new Edges(0, -hidden / size, 0, 0)) : (new Corners(), new Edges());
        }
        popup.SizeDelta = limited;
    }

    /// Gives the screen its room before it arranges anything there.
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
        IsFramed = free >= Air && !showsGarden;
        ground.Enabled = corners.Enabled = IsFramed;
        (ground.Rectangle.SizeDelta, ground.Rectangle.AnchoredPosition) = IsFramed
            ? (new(-2 * free, -2 * Air - above), new(0, -above / 2))
            : (Vector2.Zero, Vector2.Zero);
        (content.SizeDelta, content.AnchoredPosition) = IsFramed ? (new(0, above), new(0, above / 2)) : (Vector2.Zero, Vector2.Zero);
        HasRail = IsFramed && free >= Rail.Width + 2 * RailDistance;
        Rail.AnchoredPosition = new(-(CanvasLayers.WidestScreen + Rail.Width) / 2 - RailDistance, -above / 2);
        valley.ActiveSelf = (IsFramed || showsGarden) && !Camera.IsInWindow;
    }
}
