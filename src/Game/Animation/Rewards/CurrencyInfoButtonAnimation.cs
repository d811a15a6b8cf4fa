using System.Numerics;

namespace Hollyrest;

/// Shrinks a reward's info button and pops it back, together with the bundle popup around it.
public class CurrencyInfoButtonAnimation : Component
{
    const float SmallScale = 0.85f, ShrinkSeconds = 0.7f, PopSeconds = 1;

    Tween? scaling;

    public Ease PopCurve { get; set; } = Ease.OutElastic;

    public override void OnCreate()
    {
        this.Listen(UIEvent.ShrinkItemInfoButton, ShrinkInfoButton, whileEnabled: true);
        this.Listen(UIEvent.PopItemInfoButton, PopInfoButton, whileEnabled: true);
    }

    public void ShrinkInfoButton(object? item)
    {
        if (item is int) ScaleTo(SmallScale, ShrinkSeconds, Ease.Default);
    }

    public void PopInfoButton(object? _) => ScaleTo(1, PopSeconds, PopCurve);

    public void Clear()
    {
        TweenUtils.SafeKill(scaling);
        Object.LocalScale = Vector3.One;
    }

    void ScaleTo(float scale, float seconds, Ease ease)
    {
        TweenUtils.SafeKill(scaling);
        scaling = Object.ScaleTo(scale, seconds).Ease(ease);
    }
}
