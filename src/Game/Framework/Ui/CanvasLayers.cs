using System.Numerics;

namespace Hollyrest;

/// The layers of the canvas, from back to front as the template has them.
public class CanvasLayers : Component
{
    public static readonly Vector2 DefaultSize = new(750, 1624);

    /// Holds all layers; taller than the screen by the room that a phone's camera needs.
    public readonly Rectangle Root = null!;

    public readonly ScreenFrame Frame = null!;
    public readonly Doorway Doorway = null!;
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

    /// A screen is at most as wide as on a tablet; in wider windows it stands in the middle.
    public const float WidestScreen = 1218;

    float Ratio => Root.Height / Root.Width;

    public bool IsTablet => Ratio < 16 / 9f;
    public bool ScalerMatchWidth => Ratio >= Tall;

    /// Seconds that a window stays as it is before everything in it is arranged anew.
    const double Resting = 0.15;

    Vector2 size;
    double changedAt = double.PositiveInfinity;

    public override void OnCreate()
    {
        Fit();
        size = Root.Size;
    }

    /// Windows change their shape while the game runs.
    public override void OnUpdate()
    {
        Fit();
        if (size != Root.Size) (size, changedAt) = (Root.Size, Loop.UnscaledNow);
        if (Loop.UnscaledNow - changedAt < Resting) return;
        changedAt = double.PositiveInfinity;
        EventManager.Invoke(UIEvent.OnResolutionChanged);
    }

    void Fit()
    {
        Canvas.MatchHeight = (float)Machine.ScreenHeight / Machine.ScreenWidth >= Tall ? 0 : 1;
        Frame.Fit();
    }
}
