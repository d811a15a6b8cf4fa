using System.Numerics;

namespace Hollyrest.Framework.Ui;

/// The layers of the canvas, from back to front as the template has them.
public class CanvasLayers : Component
{
    public static readonly Vector2 DefaultSize = new(750, 1624);

    /// Holds all layers; taller than the screen by the room that a phone's camera needs.
    public readonly Rectangle Root = null!;

    public readonly Rectangle Screens = null!, ScreensOverlay = null!, Popups = null!, PopupsOverlay = null!, ErrorPopups = null!;
    public readonly TutorialHighlight Tutorial = null!;
    public readonly EffectsLayer Effects = null!;

    /// Where idle views are parked.
    public readonly Rectangle Pool = null!;

    /// Takes every tap while it is active.
    public readonly SceneObject GlobalInputBlocker = null!;

    /// For a manager that waits for an answer; the canvas only holds it.
    public readonly SceneObject PendingBlocker = null!;

    public Canvas Canvas => Get<Canvas>()!;

    /// Screens that are higher than this for their width show the whole width, all others the whole height.
    const float Tall = 2.25f;

    float Ratio => Root.Height / Root.Width;

    public bool IsTablet => Ratio < 16 / 9f;
    public bool ScalerMatchWidth => Ratio >= Tall;

    public override void OnCreate() => Fit();

    /// Windows change their shape while the game runs.
    public override void OnUpdate() => Fit();

    void Fit() => Canvas.MatchHeight = (float)Machine.ScreenHeight / Machine.ScreenWidth >= Tall ? 0 : 1;
}
