using Tollmere.Transactions;

namespace Hollyrest;

/// An amount of a currency: its picture, its name and how much.
public class CurrencyGroup : Layout
{
    readonly ImageLoader? image;
    readonly Label? title, cost;

    LineItem given;

    /// Below 1 the icon is as large as the letters.
    public int CostIconSize { get; set; } = 18;

    public void SetIconSize(int size) => CostIconSize = size;

    public override void SetData(object? data)
    {
        base.SetData(data);
        image?.ImageSize = 0;
        if (data is not null) SafeSet.CheckType(data, out given);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (given.IsDefault) return;
        var shown = GetCurrencyLineItem(given);
        if (LineItemUtils.FindCurrency(shown.id) is not { } currency) return;
        title?.Text = currency.NamePlural ?? currency.Name;
        image?.SetData(currency.ImageChallengePrizeButton);
        cost?.Text = GetCostString(shown);
    }

    /// Tokens are those of the community event of these days.
    public static LineItem GetCurrencyLineItem(LineItem item) => LineItemUtils.UpdateVisualReward(item);

    public string GetCostString(LineItem item) => CostIconSize < 1 ? TextFormat.ToCurrencyLabel(item) : TextFormat.ToCurrencyLabelWithSizedIcon(item, CostIconSize);

    public override void Clear()
    {
        base.Clear();
        given = default;
        image?.Clear();
    }
}
