using System.Numerics;

namespace Hollyrest;

/// Shows that a boost has brought a plant that the player has never grown: a frame pulses around the popup.
public class UseUniqueBoostAnim : Component
{
    static readonly Vector2 inner = new(50), outer = new(80);

    readonly CanvasGroup frameCanvasGroup = null!;
    readonly Rectangle frame = null!;

    readonly Particles dotParticles = null!, plusParticles = null!;
    readonly BoostMessage? message;

    Tween? glow;

    Rectangle Popup => Object.Above<Panel>()!.Rectangle;

    public override void OnEnable()
    {
        frameCanvasGroup.Alpha = 0;
        dotParticles.Rectangle.Size = plusParticles.Rectangle.Size = Popup.Size + inner;
    }

    public void Play(bool showMessage)
    {
        if (!Object.IsActive) return;
        // A running glow continues when this is called again for the next stage.
        if (glow is not { IsActive: true }) glow = Tweens.After(1, Glow);
        if (showMessage) message?.Show();
    }

    void Glow()
    {
        var size = Popup.Size;
        glow = new Sequence()
            .Insert(0, () => (frame.SizeDelta, frameCanvasGroup.Alpha) = (size + inner, 1))
            .Insert(0, frame.ResizeTo(size + outer, 2))
            .Insert(0, frameCanvasGroup.FadeTo(0, 2))
            .Repeat();
    }

    public override void OnDisable() => TweenUtils.SafeKill(glow);
}
