namespace Hollyrest;

/// An animation above the game, for EffectsLayerController to play.
public sealed class EffectsLayerAnimation
{
    const double Hurry = 3;

    public string Id { get; init; } = "";
    public Sequence? Sequence { get; set; }

    /// Also when the player has cut the animation short.
    public Action? OnCompleteAction { get; set; }

    /// Runs in every frame in which a finger is down. Without one, a tap ends the animation.
    public Action? SkipAction { get; set; }

    /// The first moment of an animation can't be skipped: that finger still lies on the button that began it.
    public bool AllowSkip { get; set; }

    public bool PersistOnScreenChange { get; init; }

    /// Only time ends it then.
    public bool PersistOnBack { get; init; }

    public bool LeaveScreenDimOnTap { get; init; }

    /// The animation that this one continues, as fast as that one is by now.
    public EffectsLayerAnimation? Previous { get; init; }

    /// Lets a tap make it faster instead of ending it.
    public EffectsLayerAnimation HurryOnTap()
    {
        SkipAction = () => Sequence?.TimeScale = Hurry;
        return this;
    }
}
