namespace Hollyrest;

/// Draws what its camera sees, out of focus.
public class UI_PostProcessBlur : Component
{
    /// Factor by which the picture is scaled down, and then up again. Larger values blur more.
    public int Coarseness { get; set; } = 8;

    public Picture? Render()
    {
        if (Get<Camera>() is not { Target: { } target } camera) return null;
        camera.Render();
        using var sharp = target.Read();
        using var small = sharp.Resize(Math.Max(1, target.Width / Coarseness), Math.Max(1, target.Height / Coarseness));
        return small.Resize(target.Width, target.Height);
    }
}
