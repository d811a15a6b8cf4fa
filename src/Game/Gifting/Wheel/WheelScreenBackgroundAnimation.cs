namespace Hollyrest;

/// Pans the landscape behind the wheel slowly from side to side. It rests from the first spin until the summary.
public sealed class WheelScreenBackgroundAnimation : Component
{
    /// Speed in units per second, and its change per frame on starting and stopping.
    const float Speed = 20, Change = 1;

    float speed = Speed, direction = 1;

    public bool IsMoving { get; set; } = true;

    public override void OnUpdate()
    {
        var screen = Object.Parent!.Rectangle!;
        Rectangle.Width = MathF.Max(screen.Width, screen.Height);
        float most = Rectangle.Width - screen.Width, x = Rectangle.AnchoredPosition.X + direction * speed * Loop.Delta;
        if (x <= 0) direction = 1;
        else if (x >= most) direction = -1;
        Rectangle.AnchoredPosition = new(Math.Clamp(x, 0, most), 0);
        speed = Math.Clamp(speed + (IsMoving ? Change : -Change), 0, Speed);
    }
}
