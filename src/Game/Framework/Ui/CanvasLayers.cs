using System.Numerics;

namespace Hollyrest;

/// The layers of the canvas, as Canvas.xml defines them. Also adapts the canvas to the shape of the window.
public class CanvasLayers : Component
{
    public static readonly Vector2 DefaultSize = new(750, 1624);

    /// Parent of all layers. Taller than the screen by the height of a phone's camera notch.
    public readonly Rectangle Root = null!;

    public readonly ScreenFrame Frame = null!;
    public readonly ZoomTransition ZoomTransition = null!;
    public readonly Rectangle Screens = null!, ScreensOverlay = null!, Popups = null!, PopupsOverlay = null!, ErrorPopups = null!;
    public readonly TutorialHighlight Tutorial = null!;
    public readonly EffectsLayer Effects = null!;

    /// Parent of the idle views of the global pool.
    public readonly Rectangle Pool = null!;

    public readonly SceneObject GlobalInputBlocker = null!;

    /// Blocks taps while the game waits for something, such as a response; controlled by PendingBlockManager.
    public readonly SceneObject PendingBlocker = null!;

    public Canvas Canvas => Get<Canvas>()!;

    /// Height-to-width ratio from which the canvas is scaled to the width of the screen instead of its height.
    const float Tall = 2.25f;

    /// Greatest width of a screen in canvas units, as on a tablet. In wider windows the screen is centred.
    public const float MaxScreenWidth = 1218;

    float Ratio => Root.Height / Root.Width;

    public bool IsTablet => Ratio < 16 / 9f;
    public bool ScalerMatchWidth => Ratio >= Tall;

    /// Debounce: seconds without a size change before everything in a resized window is arranged again.
    const double ResizeDelay = 0.15;

    Vector2 size;
    double changedAt = double.PositiveInfinity;

    public override void OnCreate()
    {
        Fit();
        size = Root.Size;
    }

    public override void OnUpdate()
    {
        Fit();
        if (size != Root.Size) (size, changedAt) = (Root.Size, Loop.UnscaledNow);
        if (Loop.UnscaledNow - changedAt < ResizeDelay) return;
        changedAt = double.PositiveInfinity;
        EventManager.Invoke(UIEvent.OnResolutionChanged);
    }

    void Fit()
    {
        Canvas.MatchHeight = (float)Machine.ScreenHeight / Machine.ScreenWidth >= Tall ? 0 : 1;
        Frame.Fit();
    }
}
