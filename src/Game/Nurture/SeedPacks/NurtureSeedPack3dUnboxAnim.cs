using System.Numerics;

namespace Hollyrest;

/// Animates a seed pack out of its box.
public sealed class NurtureSeedPack3dUnboxAnim(NurtureSeedPack3dView view, NurtureSeedPack3d pack)
{
    /// Seconds: the whole animation, and the rise of a single pack and of one in a series.
    const double Length = 2.6, RiseSeconds = 1.9, FastRiseSeconds = 1.25;

    const float ScaleInBox = 0.45f, FlyHeight = 0.2f;

    Tween? leaving;

    SceneObject Packet => pack.Object;

    /// Returns the animation in which the pack rises out of the box, turns once, and stops in front of the camera.
    public Sequence FullSequence(bool fast)
    {
        double rise = fast ? FastRiseSeconds : RiseSeconds;
        return new Sequence()
            .Insert(0, PutIntoBox)
            .Insert(0, Tweens.Run(0f, 1, rise, Show).Ease(Ease.InOutCubic).With(Packet))
            .Insert(rise * 0.55, Packet.ScaleTo(1, rise * 0.6).Ease(Ease.OutBack))
            .Insert(Length, static () => { });
    }

    void PutIntoBox()
    {
        TweenUtils.SafeKill(leaving);
        Packet.ActiveSelf = true;
        (Packet.Position, Packet.LocalScale, Packet.LocalAngles) = (view.BoxPosition, new(ScaleInBox), default);
    }

    void Show(float way)
    {
        Packet.Position = Vector3.Lerp(view.BoxPosition, view.UnboxedPosition, way);
        Packet.LocalAngles = new(-12 * MathF.Sin(way * MathF.PI), 360 * way, 6 * way);
    }

    public void ButBackInBox() => leaving = Packet.ScaleTo(0, 0.2);

    public void Hide() => Packet.ActiveSelf = false;

    public Sequence? SeedPackToNurseryIconSequence() => view.FlyToNursery(Packet, FlyHeight);
}
