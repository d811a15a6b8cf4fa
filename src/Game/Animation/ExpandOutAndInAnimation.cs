namespace Hollyrest;

/// A pill that widens to show its text, and narrows again.
public class ExpandOutAndInAnimation : Component
{
    readonly CanvasGroup? textGroup;
    readonly Rectangle root = null!;
    Sequence? sequence;

    public void Show(float expandedSize, float collapsedSize, float duration, float hideDuration, Ease showEase, float showDelay, float hideDelay)
    {
        HideImmediate(collapsedSize);
        sequence = Resize(showDelay, expandedSize, 1, duration, showEase).Append(() => Hide(collapsedSize, hideDuration, hideDelay));
    }

    public void Hide(float collapsedSize, float duration, float hideDelay, bool tweenHide = true, Ease? hideEase = null)
    {
        Clear();
        if (tweenHide) sequence = Resize(hideDelay, collapsedSize, 0, duration, hideEase ?? Ease.Linear);
        else HideImmediate(collapsedSize);
    }

    public void HideImmediate(float collapsedSize)
    {
        Clear();
        root.Width = collapsedSize;
        textGroup.SetAlpha(0);
    }

    public void Clear() => TweenUtils.SafeKill(sequence);

    Sequence Resize(float delay, float width, float textAlpha, float duration, Ease ease) => new Sequence()
        .Insert(delay, Tweens.To(() => root.Width, value => root.Width = value, width, duration).Ease(ease).With(root.Object))
        .Insert(delay, textGroup?.FadeTo(textAlpha, duration));
}
