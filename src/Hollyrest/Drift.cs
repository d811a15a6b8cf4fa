using System.Numerics;
using Stage;

namespace Hollyrest;

/// Lets a camera stroll a little around where it stands.
sealed class Drift : Component
{
    Vector3 home, angles;

    public override void OnStart() => (home, angles) = (Object.LocalPosition, Object.LocalAngles);

    public override void OnUpdate()
    {
        // As much of the garden's width as fits, in tall windows too.
        if (Get<Camera>() is { } camera) camera.FieldOfView = Math.Clamp(MathF.Atan(0.37f * camera.Size.Height / camera.Size.Width) * 360 / MathF.PI, 45, 72);
        // What moves all the time would be drawn all the time.
        if (!Machine.HasGraphicsCard) return;
        float time = (float)Loop.Now;
        Object.LocalPosition = home + new Vector3(MathF.Sin(time * 0.16f) * 0.9f, MathF.Sin(time * 0.11f) * 0.15f, MathF.Cos(time * 0.09f) * 0.6f - 0.6f);
        Object.LocalAngles = angles + new Vector3(0, MathF.Sin(time * 0.16f) * 5, 0);
    }
}
