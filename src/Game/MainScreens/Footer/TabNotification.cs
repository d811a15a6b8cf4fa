using System.Collections;
using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Tells over a tab that there is more of a currency. What comes while it speaks is told in one go afterwards.
public class TabNotification : Layout
{
    readonly CurrencyEarnedNotification currencyEarnedNotification = null!;
    readonly Selector? selector;

    int currencyId;
    string tabName = "";
    long amountCount, amountToNotif;
    SelectorTab? selectorTab;

    public CurrencyEarnedNotification Notification => currencyEarnedNotification;

    long InventoryCount => GlobalData.UserData?.Inventory?.GetCount(Table.Currency, currencyId) ?? 0;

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

    public bool CanShowNotification()
    {
        UpdateCount();
        if (amountToNotif < 1 || !Object.ActiveSelf || currencyEarnedNotification.IsAnimating) return false;
        selectorTab = GetSelectorTab(tabName);
        return selectorTab is not null;
    }

    public void ShowNotification()
    {
        if (!CanShowNotification()) return;
        currencyEarnedNotification.Object.Position = currencyEarnedNotification.Object.Position with { X = selectorTab!.Object.Position.X };
        currencyEarnedNotification.SetData(new LineItem(Table.Currency, currencyId, amountToNotif));
        amountToNotif = 0;
        Run(Follow());
    }

    /// The tutorial's tooltip over the tab makes room for the notice.
    IEnumerator Follow()
    {
        while (currencyEarnedNotification.IsAnimating)
        {
            SetTooltipOffset(currencyEarnedNotification.OffsetPosition);
            yield return null;
        }
        SetTooltipOffset(0);
        ShowNotification();
    }

    public void SetTooltipOffset(float offset)
    {
        if (!Engine.IsRunning || GetSelectorTab(tabName)?.Object.Get<NUFTarget>() is not { } target) return;
        target.TooltipOffset = target.TooltipOffset with { Y = offset };
    }

    public SelectorTab? GetSelectorTab(string key) => selector is null ? null : SelectorUtils.GetSelectorTab(selector, key);

    public override void Clear()
    {
        base.Clear();
        StopRoutines();
        currencyEarnedNotification.Clear();
        SetTooltipOffset(0);
    }
}
