namespace Hollyrest;

/// Asks for more frames while its scroll view moves fast.
public class ScrollHandler : Component
{
    /// Squared, in content units a second.
    const float Fast = 250;

    ScrollView? scrollRect;

    public override void OnCreate() => scrollRect = Object.Get<ScrollView>();

    public override void OnUpdate()
    {
        if (scrollRect?.Velocity.LengthSquared() > Fast) InputManager.IsScrolling = true;
    }
}
