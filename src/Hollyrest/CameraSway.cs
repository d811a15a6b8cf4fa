using System.Numerics;
using Stage;

namespace Hollyrest;

/// Lets a camera sway gently around its original place.
sealed class CameraSway : Component
{
    Vector3 originalPosition, angles;

    public override void OnStart() => (originalPosition, angles) = (Object.LocalPosition, Object.LocalAngles);

    public override void OnUpdate()
    {
        // Adapts the field of view to the window's proportions, so that tall windows also show the garden's width.
        if (Get<Camera>() is { } camera) camera.FieldOfView = Math.Clamp(MathF.Atan(0.37f * camera.Size.Height / camera.Size.Width) * 360 / MathF.PI, 45, 72);
        // Without a graphics card the camera stands still, since constant motion means redrawing every frame.
        if (!Machine.HasGraphicsCard) return;
        float time = (float)Loop.Now;
        Object.LocalPosition = originalPosition
            + new Vector3(MathF.Sin(time * 0.16f) * 0.9f, MathF.Sin(time * 0.11f) * 0.15f, MathF.Cos(time * 0.09f) * 0.6f - 0.6f);
        Object.LocalAngles = angles + new Vector3(0, MathF.Sin(time * 0.16f) * 5, 0);
    }
}
