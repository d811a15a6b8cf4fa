using System.Numerics;

namespace Hollyrest.Framework.Ui;

/// The layers of the canvas, from back to front as the template has them.
public class CanvasLayers : Component
{
    readonly Rectangle root = null!, screens = null!, screensOverlay = null!, popups = null!, popupsOverlay = null!, errorPopups = null!, pool = null!;
    readonly SceneObject globalInputBlocker = null!, pendingBlocker = null!;

    public static readonly Vector2 DefaultSize = new(750, 1624);

    public Canvas Canvas => Get<Canvas>()!;

    /// Holds all layers; taller than the screen by the room that a phone's camera needs.
    public Rectangle Root => root;

    public Rectangle Screens => screens;
    public Rectangle ScreensOverlay => screensOverlay;
    public Rectangle Popups => popups;
    public Rectangle PopupsOverlay => popupsOverlay;
    public Rectangle ErrorPopups => errorPopups;

    /// Where idle views are parked.
    public Rectangle Pool => pool;

    /// Takes every tap while it is active.
    public SceneObject GlobalInputBlocker => globalInputBlocker;
    public SceneObject PendingBlocker => pendingBlocker;

    float Ratio => root.Height / root.Width;

    public bool IsTablet => Ratio < 16 / 9f;
    public bool ScalerMatchWidth => Ratio >= 2.25f;

    public override void OnCreate() => Fit();

    /// Windows change their shape while the game runs.
    public override void OnUpdate() => Fit();

    void Fit()
    {
        var window = new Vector2(Machine.ScreenWidth, Machine.ScreenHeight);
        Canvas.MatchHeight = window.Y / window.X >= 2.25f ? 0 : 1;
    }
}
