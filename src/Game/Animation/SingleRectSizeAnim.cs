using System.Numerics;

namespace Hollyrest;

/// Takes a rectangle to another size.
public class SingleRectSizeAnim : SingleAnimation
{
    readonly Rectangle rectTransform = null!;

    public Vector2 Target { get; set; }

    /// 0 sets the target size, 1 keeps the current one.
    protected override void OnSet(float delta) => rectTransform.SizeDelta = Vector2.Lerp(Target, rectTransform.SizeDelta, Math.Clamp(delta, 0, 1));

    protected override void OnPlay(Sequence sequence) => sequence.Append(rectTransform.Object.ResizeTo(Target, Duration));
}
