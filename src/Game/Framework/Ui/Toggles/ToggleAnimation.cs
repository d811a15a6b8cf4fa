namespace Hollyrest;

/// Moves something about its object between a closed and an open state, at once or as a tween.
/// A play doesn't stop the one before: whoever needs that kills the Sequence first.
public class ToggleAnimation : Component
{
    public bool IsOpen { get; set; }

    /// What the last play built, to wait for, to complete or to kill.
    public Sequence? Sequence { get; set; }

    /// Seconds of one step.
    public float Duration { get; set; } = GameConstants.Anim.DefaultDuration;

    public virtual void Set(bool open) { }

    public virtual void Play(bool open) => IsOpen = open;

    /// Plays to the other state.
    public virtual void Play()
    {
        IsOpen = !IsOpen;
        Play(IsOpen);
    }

    /// Where a marker lies for an element with another parent.
    protected static System.Numerics.Vector3 PlaceOf(Rectangle marker, Rectangle element) =>
        element.Object.Parent is { } parent ? System.Numerics.Vector3.Transform(marker.Object.Position, parent.FromWorld) : marker.Object.Position;
}
