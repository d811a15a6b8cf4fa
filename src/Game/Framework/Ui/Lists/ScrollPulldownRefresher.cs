using System.Numerics;

namespace Hollyrest;

/// Pull-to-refresh: reloads a list that is pulled down further than this view is high. The view lies right above the list's content; its owner reloads in
/// OnPulldown and calls Clear when done.
public class ScrollPulldownRefresher : Layout
{
    /// Shorter pulls are ignored, since they may be jitter of the finger.
    const float MinPullDistance = 20;

    /// Tolerance within which the list counts as back at its top.
    const float TopTolerance = 1;

    readonly ScrollView? scrollRect;
    readonly LoadingAnimation? loadingAnimation;
    readonly CanvasGroup? loadingAnimationCanvasGroup;

    bool isDown, isRefreshing;

    public Action? OnPulldown { get; set; }

    /// Called when the list is back at its top.
    public Action? OnRefreshComplete { get; set; }

    ScrollView Scroll => field ??= scrollRect ?? Object.Above<ScrollView>() ?? throw new InvalidOperationException($"{this} refreshes no scroll view.");

    float Pull => -Scroll.Content.AnchoredPosition.Y;

    public bool IsVisible() => Rectangle.Height < Pull;
    public bool IsPartlyVisible() => Pull > MinPullDistance;

    public override void OnUpdate()
    {
        base.OnUpdate();
        // Once per pull: after a quick response the list is still pulled down, and would reload again.
        if (IsVisible() && !InputManager.IsTouching && !isDown) Refresh();
        if (isRefreshing) MoveTowards(-Rectangle.Height);
        else if (isDown) ReturnScroll();
    }

    public override void OnLateUpdate() => loadingAnimationCanvasGroup.SetAlpha(IsPartlyVisible() ? 1 : 0);

    public override void Refresh()
    {
        (IsDirty, isRefreshing, isDown) = (false, true, true);
        Scroll.Vertical = false;
        loadingAnimation?.TriggerAnimation();
        OnPulldown?.Invoke();
    }

    public override void Clear()
    {
        isRefreshing = false;
        Scroll.Vertical = true;
        loadingAnimation?.FinishThenStop();
    }

    void ReturnScroll()
    {
        isDown = Pull > TopTolerance;
        MoveTowards(0);
        if (!isDown) OnRefreshComplete?.Invoke();
    }

    /// Easing: the step shrinks with the distance. The scroll view's own spring covers the rest of the way.
    void MoveTowards(float y)
    {
        float step = MathF.Abs(MathF.Min(Rectangle.Height - Pull, 0)) * Scroll.Elasticity;
        var at = Scroll.Content.AnchoredPosition;
        var way = new Vector2(0, y) - at;
        Scroll.Content.AnchoredPosition = way.Length() <= step ? new(0, y) : at + Vector2.Normalize(way) * step;
    }
}
