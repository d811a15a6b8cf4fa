namespace Hollyrest;

/// Knows whether one of the levels in a list is just unfolding: the others wait for it.
public class OnTierAnimatingListener : Component
{
    public bool IsAnimating { get; private set; }

    public override void OnCreate() => this.Listen(UIEvent.OnTierAnimating, animating => IsAnimating = animating is true);
}
