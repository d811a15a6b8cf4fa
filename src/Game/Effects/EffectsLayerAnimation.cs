namespace Hollyrest;

/// An animation for EffectsLayerController to play, with its reactions to taps, the back key and screen changes.
public sealed class EffectsLayerAnimation
{
    const double HurryTimeScale = 3;

    public string Id { get; init; } = "";
    public Sequence? Sequence { get; set; }

    /// Called when the animation ends, also if the player has skipped it.
    public Action? OnCompleteAction { get; set; }

    /// Called in every frame in which the player touches the screen. Without an action, a touch completes the animation.
    public Action? SkipAction { get; set; }

    /// Whether touches have an effect yet. At first, the finger still lies on the button that started the animation.
    public bool AllowSkip { get; set; }

    public bool PersistOnScreenChange { get; init; }

    public bool PersistOnBack { get; init; }

    public bool LeaveScreenDimOnTap { get; init; }

    /// Animation that this one continues. Its time scale is taken over, so a flight that was sped up stays fast.
    public EffectsLayerAnimation? Previous { get; init; }

    /// Makes a touch speed the animation up instead of ending it.
    public EffectsLayerAnimation HurryOnTap()
    {
        SkipAction = () => Sequence?.TimeScale = HurryTimeScale;
        return this;
    }
}
