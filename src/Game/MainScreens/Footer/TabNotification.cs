using System.Collections;
using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Notification over a tab that the player has received a currency. Amounts that arrive while it is shown are added up for the next one.
public class TabNotification : Layout
{
    readonly CurrencyEarnedNotification currencyEarnedNotification = null!;
    readonly Selector? selector;

    /// Start and end of the slide animation.
    readonly Rectangle shown = null!, hidden = null!;

    /// Placed over the tab, as the target for the tooltip that follows the notification.
    readonly UITarget place = null!;

    Vector2 shownPosition, hiddenPosition;
    int currencyId;
    string tabName = "";
    long amountCount, amountToNotif;
    SelectorTab? selectorTab;

    public CurrencyEarnedNotification Notification => currencyEarnedNotification;

    long InventoryCount => GlobalData.UserData?.Inventory?.GetCount(Table.Currency, currencyId) ?? 0;

    public override void OnCreate() => (shownPosition, hiddenPosition) = (shown.AnchoredPosition, hidden.AnchoredPosition);

    /// Takes the currency's id and the tab's key.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is null || !SafeSet.CheckType(data, out (int Currency, string Tab) watched)) return;
        (currencyId, tabName) = watched;
        (amountCount, amountToNotif) = (InventoryCount, 0);
    }

    public void UpdateCount()
    {
        long count = InventoryCount;
        amountToNotif += Math.Max(0, count - amountCount);
        amountCount = count;
    }

    /// False while a popup is open: the notification waits until the player can see it.
    public bool CanShowNotification()
    {
        UpdateCount();
        if (CanvasManager.Instance?.TopPopup is not null || amountToNotif < 1 || !Object.ActiveSelf || currencyEarnedNotification.IsAnimating) return false;
        selectorTab = GetSelectorTab(tabName);
        return selectorTab is not null;
    }

    public void ShowNotification()
    {
        if (!CanShowNotification()) return;
        Place(selectorTab!.Object);
        currencyEarnedNotification.SetData(new LineItem(Table.Currency, currencyId, amountToNotif));
        amountToNotif = 0;
        Run(Follow());
    }

    /// Places the notification over the tab. In a wide window the tabs stand beside the screen, and it slides in from the screen's edge.
    void Place(SceneObject tab)
    {
        var at = Rectangle.ToLocal(tab.Position.AsVector2());
        bool isBeside = ScreenFrame.IsOnRail(tab);
        currencyEarnedNotification.RectTransform.AnchoredPosition = isBeside ? at with { X = -Rectangle.Width / 2 } : at with { Y = 0 };
        place.Object.Position = tab.Position;
        place.Rectangle.Size = tab.Rectangle!.Size;
        currencyEarnedNotification.OverrideTooltipPopup(null, isBeside ? tab.Get<NUFTarget>() : place);
        var (halfWidth, down) = (shown.Width / 2, -shown.Height / 2);
        (shown.AnchoredPosition, hidden.AnchoredPosition) = isBeside ? (new(halfWidth, down), new(-halfWidth, down)) : (shownPosition, hiddenPosition);
    }

    /// Moves the tutorial's tooltip over the tab out of the way while the notification is shown. For tabs beside the screen, the two are on opposite sides
    /// anyway.
    IEnumerator Follow()
    {
        while (currencyEarnedNotification.IsAnimating)
        {
            SetTooltipOffset(ScreenFrame.IsOnRail(selectorTab!.Object) ? Vector2.Zero : currencyEarnedNotification.OffsetPosition);
            yield return null;
        }
        SetTooltipOffset(Vector2.Zero);
        ShowNotification();
    }

    public void SetTooltipOffset(Vector2 offset)
    {
        if (Engine.IsRunning) GetSelectorTab(tabName)?.Object.Get<NUFTarget>()?.TooltipOffset = offset;
    }

    public SelectorTab? GetSelectorTab(string key) => selector is null ? null : SelectorUtils.GetSelectorTab(selector, key);

    public override void OnDisable()
    {
        if (tabName.Length > 0) Clear();
    }

    public override void Clear()
    {
        base.Clear();
        StopRoutines();
        currencyEarnedNotification.Clear();
        SetTooltipOffset(Vector2.Zero);
    }
}
