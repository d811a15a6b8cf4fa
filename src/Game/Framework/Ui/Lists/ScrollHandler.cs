namespace Hollyrest;

/// Requests a higher frame rate while its scroll view moves fast.
public class ScrollHandler : Component
{
    /// Threshold for the squared speed, in content units per second.
    const float MinSquaredSpeed = 250;

    ScrollView? scrollRect;

    public override void OnCreate() => scrollRect = Object.Get<ScrollView>();

    public override void OnUpdate()
    {
        if (scrollRect?.Velocity.LengthSquared() > MinSquaredSpeed) InputManager.IsScrolling = true;
    }
}
