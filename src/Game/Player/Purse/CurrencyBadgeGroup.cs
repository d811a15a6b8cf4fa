using Tollmere.Transactions;

namespace Hollyrest;

/// One or more amounts on a badge that is as wide as they are.
public class CurrencyBadgeGroup : Layout
{
    readonly Label? label;

    /// Picture in place of the inline icon, used for a single amount.
    readonly RewardPicture? picture;

    /// Rectangle to resize to the label, for templates that don't do so themselves.
    readonly Rectangle? rectTransform;

    public int IconSize { get; set; } = 16;
    public float HorizontalPadding { get; set; } = 10;

    public bool WithPlusSign { get; set; } = true;

    /// Takes one CurrencyBadgeGroupData or a list of them.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is CurrencyBadgeGroupData one) SetLayout([one]);
        else if (SafeSet.CheckType(data, out List<CurrencyBadgeGroupData>? list, allowNull: true)) SetLayout(list ?? []);
    }

    public void SetLayout(List<CurrencyBadgeGroupData> list)
    {
        if (label is null) return;
        if (picture is not null && list is [var only]) ShowWithPicture(only);
        else ShowWithIcons(list);
        rectTransform?.Width = TmpUtils.SetWidth(label) + 2 * HorizontalPadding;
    }

    void ShowWithPicture(CurrencyBadgeGroupData only)
    {
        picture!.SetData(only.LineItem);
        label!.Text = (WithPlusSign ? "+" : "") + TextFormat.ToCurrencyValue(only.LineItem);
        label.Color = Styles.Get<Color>(only.MaxedOut ? "full" : "ink");
    }

    void ShowWithIcons(List<CurrencyBadgeGroupData> list)
    {
        List<LineItem> items = [.. list.Select(static one => one.LineItem)];
        List<bool> maxedOut = [.. list.Select(static one => one.MaxedOut)];
        label!.Text = WithPlusSign
            ? TextFormat.ToEarnedLabelWithSizedIcon(items, IconSize, maxedOut)
            : TextFormat.ToLabelWithSizedIcon(items, IconSize, maxedOut);
    }
}
