using System.Collections;
using System.Numerics;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Tells over a tab that there is more of a currency. What comes while it speaks is told in one go afterwards.
public class TabNotification : Layout
{
    readonly CurrencyEarnedNotification currencyEarnedNotification = null!;
    readonly Selector? selector;

    /// Between these the notice moves.
    readonly Rectangle shown = null!, hidden = null!;

    /// Lies on the tab. What is said as the notice leaves points there.
    readonly UITarget place = null!;

    Vector2 shownAbove, hiddenBelow;
    int currencyId;
    string tabName = "";
    long amountCount, amountToNotif;
    SelectorTab? selectorTab;

    public CurrencyEarnedNotification Notification => currencyEarnedNotification;

    long InventoryCount => GlobalData.UserData?.Inventory?.GetCount(Table.Currency, currencyId) ?? 0;

    public override void OnCreate() => (shownAbove, hiddenBelow) = (shown.AnchoredPosition, hidden.AnchoredPosition);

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

    /// Behind a popup nobody reads it.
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

    /// Over the tab; where the tabs stand beside the screen, it comes in over the screen's edge.
    void Place(SceneObject tab)
    {
        var at = Rectangle.ToLocal(tab.Position.AsVector2());
        bool isBeside = ScreenFrame.IsOnRail(tab);
        currencyEarnedNotification.RectTransform.AnchoredPosition = isBeside ? at with { X = -Rectangle.Width / 2 } : at with { Y = 0 };
        place.Object.Position = tab.Position;
        place.Rectangle.Size = tab.Rectangle!.Size;
        currencyEarnedNotification.OverrideTooltipPopup(null, isBeside ? tab.Get<NUFTarget>() : place);
        var (halfWidth, down) = (shown.Width / 2, -shown.Height / 2);
        (shown.AnchoredPosition, hidden.AnchoredPosition) = isBeside ? (new(halfWidth, down), new(-halfWidth, down)) : (shownAbove, hiddenBelow);
    }

    /// The tutorial's tooltip over the tab makes room for the notice. Where tabs stand beside the screen, the two are on either side of them.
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

    /// It goes with the tabs.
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
