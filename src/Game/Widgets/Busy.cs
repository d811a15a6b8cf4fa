namespace Hollyrest;

/// Lies over a button while it does something that takes time: dots take the place of its text, and nobody can press it again.
public class Busy : Component
{
    const float DotsPerSecond = 3, MostOfWidth = 0.6f;

    readonly Box ground = null!;
    readonly Dots dots = null!;

    /// Such as `await Busy.While(saveButton, Save())`. What the work throws goes on to the caller.
    public static async Task While(Button button, Task work)
    {
        var busy = Templates.Create("Busy", button.Object)?.Get<Busy>();
        busy?.Cover(button);
        try { await work; }
        finally { busy.OrNull()?.Object.Destroy(); }
    }

    /// Gives what the work has brought.
    public static async Task<T> While<T>(Button button, Task<T> work)
    {
        await While(button, (Task)work);
        return await work;
    }

    void Cover(Button button)
    {
        var box = button.Object.Get<Box>();
        // It hides the words, also on a button that is switched off.
        if (box is not null) (ground.Gradient, ground.Color, ground.Radius) = (box.Gradient, box.Color with { A = MathF.Ceiling(box.Color.A) }, box.Radius);
        // They stay off the round ends of a small one.
        dots.Rectangle.Width = Math.Min(dots.Rectangle.Width, button.Rectangle.Width * MostOfWidth);
        dots.Color = box?.Gradient is null ? Styles.Get<Color>("leafDark") : Color.White;
        dots.TrackColor = dots.Color.WithAlpha(0.4f);
    }

    /// To and fro.
    public override void OnUpdate() => dots.Current = MathF.Abs((float)(Loop.UnscaledNow * DotsPerSecond % 4) - 2);
}
