namespace Hollyrest;

/// Base of components that switch a property of their object between a closed and an open state, at once or with a tween. Play doesn't stop a running tween:
/// callers that need that kill Sequence first.
public class ToggleAnimation : Component
{
    public bool IsOpen { get; set; }

    /// The tween of the last Play, for callers that wait for it, complete it or kill it.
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

    /// Returns the marker's position in the local space of the element's parent.
    protected static System.Numerics.Vector3 PlaceOf(Rectangle marker, Rectangle element) =>
        element.Object.Parent is { } parent ? System.Numerics.Vector3.Transform(marker.Object.Position, parent.FromWorld) : marker.Object.Position;
}
