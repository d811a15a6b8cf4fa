using System.Collections;
using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// How much the player has of a currency. Pressed, it tells how to get more.
public class CurrencyBadge : Layout
{
    readonly CurrencyBadgeGroup currencyBadgeGroup = null!;
    readonly TooltipPopup tooltip = null!;
    readonly UITarget? uiTarget;
    readonly Button button = null!;

    Routine? routine;
    bool isMaxedOut;
    LineItem lineItem;

    /// Seconds.
    public float TooltipDuration { get; set; } = 5;

    /// Any badge that opens its tooltip closes those of the others.
    public override void OnCreate() => this.Listen(UIEvent.ShowCurrencyBadgeTooltip, ForceCloseTooltip);

    public override void OnDisable()
    {
        base.OnDisable();
        HideTooltip();
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is null || !SafeSet.CheckType(data, out lineItem)) return;
        isMaxedOut = LineItemUtils.GetCurrencyItemIsMaxOut(lineItem);
        currencyBadgeGroup.SetData(new CurrencyBadgeGroupData(isMaxedOut, lineItem));
        button.Pressed = OnBadgePressed;
        HideTooltip();
    }

    public void OverrideOnPressedAction(Action action) => button.Pressed = action;

    public void OnBadgePressed() => ShowTooltip();

    /// Opens or closes the tooltip. While the tutorial highlights something, it gets the press instead.
    public void ShowTooltip()
    {
        if (routine is not null) ForceCloseTooltip();
        else if (CanvasManager.Instance?.Layers.Tutorial.HasHighlight == true) EventManager.Invoke(NUFEvent.TooltipButton);
        else OpenTooltip();
    }

    public void OpenTooltip()
    {
        EventManager.Invoke(UIEvent.ShowCurrencyBadgeTooltip);
        tooltip.SetActive(true);
        tooltip.SetData(new TooltipData { Text = GetTooltipText(), UiTarget = uiTarget });
        routine = Run(AlphaTooltip());
    }

    public IEnumerator AlphaTooltip()
    {
        yield return tooltip.SetAlpha(TooltipDuration);
        routine = null;
    }

    public void ForceCloseTooltip()
    {
        if (routine is null) return;
        routine.Stop();
        routine = null;
        tooltip.ForceClose();
    }

    public string GetTooltipText()
    {
        if (lineItem.id == Currency.WateringCan)
            return string.Format(StringConstants.Nurture.InstantlyAddXWaterToYourPlant, Icons.water, Configs.Nurture.WateringCanWater);
        string? name = LineItemUtils.FindCurrency(lineItem.id)?.Name;
        if (!isMaxedOut) return string.Format(StringConstants.Nurture.PlayToGetCurrency, name);
        long most = lineItem.id == Currency.Water
            ? Configs.Nurture.MaxWaterConfigData.Value
            : GlobalData.UserData?.Inventory?.GetCount(Table.Currency, lineItem.id) ?? 0;
        return string.Format(StringConstants.Nurture.MaxCurrencyAtATime, most, name);
    }

    public override void Clear()
    {
        base.Clear();
        HideTooltip();
        tooltip.Clear();
    }

    void HideTooltip()
    {
        StopRoutines();
        routine = null;
        tooltip.SetActive(false);
    }
}
