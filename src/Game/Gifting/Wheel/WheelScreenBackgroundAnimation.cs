namespace Hollyrest;

/// The land behind the wheel, which is as wide as the screen is high: it passes slowly from side to side, and rests while the wheel turns.
public sealed class WheelScreenBackgroundAnimation : Component
{
    /// In a second, and how much of it comes or goes in a frame.
    const float Speed = 20, Change = 1;

    float speed = Speed, direction = 1;

    public bool Moves { get; set; } = true;

    public override void OnUpdate()
    {
        var screen = Object.Parent!.Rectangle!;
        Rectangle.Width = MathF.Max(screen.Width, screen.Height);
        float most = Rectangle.Width - screen.Width, x = Rectangle.AnchoredPosition.X + direction * speed * Loop.Delta;
        if (x <= 0) direction = 1;
        else if (x >= most) direction = -1;
        Rectangle.AnchoredPosition = new(Math.Clamp(x, 0, most), 0);
        speed = Math.Clamp(speed + (Moves ? Change : -Change), 0, Speed);
    }
}
