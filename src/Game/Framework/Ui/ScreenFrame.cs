using System.Numerics;

namespace Hollyrest;

/// What the screens stand in. It fills the window of a phone; in a wide one it has air around it and round corners, and the garden behind it shows.
public class ScreenFrame : Component
{
    const float Air = 32, RailDistance = 28, LyingFooter = 142;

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

    /// Gives the screen its room before it arranges anything there.
    public void Hold(SceneObject? screen)
    {
        this.screen = screen;
        Fit();
    }

    public void Fit()
    {
        var root = Object.Parent!.Rectangle!;
        float free = (root.Width - CanvasLayers.WidestScreen) / 2, above = root.SizeDelta.Y;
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
