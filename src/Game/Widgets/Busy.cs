namespace Hollyrest;

/// Covers a button while its task is running: dots replace the text, and further taps are blocked.
public class Busy : Component
{
    const float DotsPerSecond = 3, MaxWidthRatio = 0.6f;

    readonly Box ground = null!;
    readonly Dots dots = null!;

    /// Covers the button until the task ends: `await Busy.While(saveButton, Save())`. Exceptions are passed on to the caller.
    public static async Task While(Button button, Task work)
    {
        var busy = Templates.Create("Busy", button.Object)?.Get<Busy>();
        busy?.Cover(button);
        try { await work; }
        finally { busy.OrNull()?.Object.Destroy(); }
    }

    public static async Task<T> While<T>(Button button, Task<T> work)
    {
        await While(button, (Task)work);
        return await work;
    }

    void Cover(Button button)
    {
        var box = button.Object.Get<Box>();
        // Opaque, so that the text of a disabled button is hidden as well.
        if (box is not null) (ground.Gradient, ground.Color, ground.Radius) = (box.Gradient, box.Color with { A = MathF.Ceiling(box.Color.A) }, box.Radius);
        // Keeps the dots away from the round ends of a small button.
        dots.Rectangle.Width = Math.Min(dots.Rectangle.Width, button.Rectangle.Width * MaxWidthRatio);
        dots.Color = box?.Gradient is null ? Styles.Get<Color>("leafDark") : Color.White;
        dots.TrackColor = dots.Color.WithAlpha(0.4f);
    }

    /// Moves the current dot back and forth.
    public override void OnUpdate() => dots.Current = MathF.Abs((float)(Loop.UnscaledNow * DotsPerSecond % 4) - 2);
}
