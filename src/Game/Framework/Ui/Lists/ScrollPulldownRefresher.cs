using System.Numerics;

namespace Hollyrest;

/// Reloads a list that was pulled down further than this view is high. It lies right above the list's content.
/// Its owner loads anew in OnPulldown and calls Clear when that is done.
public class ScrollPulldownRefresher : Layout
{
    /// A pull this short may be a finger that trembles.
    const float LeastPull = 20;

    /// What rounding and springs leave over.
    const float Resting = 1;

    readonly ScrollView? scrollRect;
    readonly LoadingAnimation? loadingAnimation;
    readonly CanvasGroup? loadingAnimationCanvasGroup;

    bool isDown, isRefreshing;

    public Action? OnPulldown { get; set; }

    /// The list is back at its top.
    public Action? OnRefreshComplete { get; set; }

    ScrollView Scroll => field ??= scrollRect ?? Object.Above<ScrollView>() ?? throw new InvalidOperationException($"{this} refreshes no scroll view.");

    float Pull => -Scroll.Content.AnchoredPosition.Y;

    public bool IsVisible() => Rectangle.Height < Pull;
    public bool IsPartlyVisible() => Pull > LeastPull;

    public override void OnUpdate()
    {
        base.OnUpdate();
        // Not again before it has come back: a quick answer would be followed by the next question.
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
        isDown = Pull > Resting;
        MoveTowards(0);
        if (!isDown) OnRefreshComplete?.Invoke();
    }

    /// The slower the nearer; the scroll view's own spring does the rest of the way back.
    void MoveTowards(float y)
    {
        float step = MathF.Abs(MathF.Min(Rectangle.Height - Pull, 0)) * Scroll.Elasticity;
        var at = Scroll.Content.AnchoredPosition;
        var way = new Vector2(0, y) - at;
        Scroll.Content.AnchoredPosition = way.Length() <= step ? new(0, y) : at + Vector2.Normalize(way) * step;
    }
}
