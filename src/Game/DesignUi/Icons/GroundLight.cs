using System.Numerics;

namespace Hollyrest;

/// Lies on the ground of a place that is chosen, or that a lesson speaks about.
public class GroundLight : Layout
{
    /// In metres; several things together lie further apart.
    const float Smallest = 0.65f, Widest = 1.6f, OfSeveral = 1.15f;

    const double FlashSeconds = 0.8;
    const float FlashScale = 1.6f;

    readonly SceneObject glow = null!;
    readonly CanvasGroup flash = null!;

    /// What stands there hides all but the front of the ring.
    public void Show(Spawner? place, Func<Vector3, Vector2> project)
    {
        Object.ActiveSelf = place is { IsStacked: false };
        if (!Object.ActiveSelf) return;
        var at = place!.Object.Position;
        float radius = place.SpawnerSubModule is AreaScatterSpawner or GroupSpawner
            ? OfSeveral
            : Math.Clamp(MathF.Max(place.Size.X, place.Size.Z) * 0.42f, Smallest, Widest);
        Vector2 left = project(at - Vector3.UnitX * radius), right = project(at + Vector3.UnitX * radius);
        Vector2 far = project(at - Vector3.UnitZ * radius), near = project(at + Vector3.UnitZ * radius);
        Rectangle.LocalPosition = (left + right + far + near) / 4;
        Object.LocalScale = new((right.X - left.X) / Rectangle.Width, (far.Y - near.Y) / Rectangle.Height, 1);
        glow.ActiveSelf = place.Instance is null;
    }

    /// A ring runs out from it.
    public void Flash()
    {
        Tweens.Kill(flash.Object);
        (flash.Alpha, flash.Object.LocalScale) = (1, new(1));
        flash.FadeTo(0, FlashSeconds).With(flash.Object);
        flash.ScaleTo(FlashScale, FlashSeconds);
    }
}
