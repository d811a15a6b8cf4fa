using Tollmere.Transactions;

namespace Hollyrest;

/// Notification that slides in when the player has earned a currency. A tooltip says if its cap is reached, and a swipe downwards dismisses it.
public class CurrencyEarnedNotification : Layout, IDrag, IEndDrag
{
    readonly CurrencyBadgeGroup currencyBadgeGroup = null!;
    readonly CurrencyEarnedNotificationAnimation notificationAnimation = null!;
    readonly TooltipPopup? tooltip;
    readonly UITarget? uiTarget;

    TooltipPopup? currentTooltip;
    UITarget? currentUITarget;
    LineItem lineItem;
    string? maxOutText;

    /// Seconds.
    public float TooltipDuration { get; set; } = 4;

    public bool IsAnimating => notificationAnimation.IsAnimating;
    public System.Numerics.Vector2 OffsetPosition => notificationAnimation.GetOffsetPosition();

    public override void OnCreate()
    {
        tooltip.SetActive(false);
        (currentTooltip, currentUITarget) = (tooltip, uiTarget);
        this.Listen(NUFEvent.OnFooterPressed, notificationAnimation.CleanUpNuf);
    }

    /// Takes what was earned.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is null || !SafeSet.CheckType(data, out lineItem)) return;
        var held = lineItem with { c = GlobalData.UserData?.Inventory?.GetCount(lineItem) ?? 0 };
        bool isMaxedOut = LineItemUtils.GetCurrencyItemIsMaxOut(held);
        maxOutText = isMaxedOut ? LineItemUtils.GetCurrencyMaxOutText(held) : null;
        currencyBadgeGroup.SetData(new CurrencyBadgeGroupData(isMaxedOut, lineItem));
        currentTooltip.SetActive(false);
        notificationAnimation.Set(false);
        notificationAnimation.OnCloseAnimationStart += OpenTooltipHandler;
        notificationAnimation.Play(true);
    }

    /// Sets another tooltip and another target for it. Null restores the notification's own.
    public void OverrideTooltipPopup(TooltipPopup? popup, UITarget? target) => (currentTooltip, currentUITarget) = (popup ?? tooltip, target ?? uiTarget);

    public void OpenTooltipHandler()
    {
        if (maxOutText is null || currentTooltip is not { } shown) return;
        // Clipping: the screen's mask would cut off a tooltip that points at a tab beside the screen.
        if (currentUITarget is { } tab && ScreenFrame.IsOnRail(tab.Object)) shown.Object.SetParent(CanvasManager.Instance!.Layers.Frame.Rail.Object);
        HideTutorialTooltips();
        shown.SetActive(true);
        shown.SetData(new TooltipData { Text = string.Format(maxOutText, LineItemUtils.FindCurrency(lineItem.id)?.Name), UiTarget = currentUITarget });
        Run(shown.SetAlpha(TooltipDuration));
    }

    /// Hides the tutorial's tooltips about the same place while this one is shown.
    void HideTutorialTooltips()
    {
        if (currentUITarget.OrNull()?.Rectangle.WorldArea is not { } place) return;
        foreach (var lesson in CanvasManager.Instance?.Layers.Tutorial.Object.AllBelow<TooltipPopup>() ?? [])
            if (lesson.Target.OrNull()?.Rectangle.WorldArea.Overlaps(place) == true) lesson.HideFor(TooltipDuration);
    }

    /// Empty, but needed: only views that implement IDrag become the target of a drag.
    public void OnDrag(PointerEvent e) { }

    public void OnEndDrag(PointerEvent e)
    {
        if (InputManager.GetPointerDragDirection(e) == InputManager.DragDirection.Down) notificationAnimation.ForceClose();
    }

    public override void Clear()
    {
        base.Clear();
        StopRoutines();
        tooltip?.Clear();
        tooltip.SetActive(false);
        notificationAnimation.Set(false);
    }
}
