using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// For somebody whose diamonds don't help either: what is still missing for what he would like to have.
public class ConversionGroup : Layout
{
    const int SmallPicture = 256;

    readonly Label title = null!, neededAmountLabel = null!;

    /// Says that what lies below would help.
    readonly Label? helpLabel;

    /// Shows what he would like to have, when it is a single item.
    readonly SceneObject imageGroup = null!;
    readonly ImageLoader itemImage = null!;

    /// There is a bundle below that has the item, too.
    public bool IsPushingBundle { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out Transaction? transaction, allowNull: true) || transaction is not { Costs: [var cost, ..] }) return;
        title.Text = $"{StringConstants.NotEnough} {TextFormat.InText(LineItemUtils.FindCurrency(cost.id)?.NamePlural)}";
        neededAmountLabel.Text = GetNeededText(transaction);
        var item = transaction.Rewards is [{ t: Table.Item } only] ? GlobalData.GameData?.Items[only.id] : null;
        imageGroup.ActiveSelf = item is not null;
        neededAmountLabel.Align = item is null ? Alignment.Center : Alignment.Left;
        itemImage.ImageSize = SmallPicture;
        itemImage.SetData(item?.Thumbnail);
        helpLabel.SetActive(cost.IsCoins() && !transaction.IsForDiamonds());
    }

    /// What is missing after all diamonds are spent on it, in the currency that was short.
    string GetNeededText(Transaction transaction)
    {
        var missing = StoreUtils.GetMissingAmount(transaction);
        if (!missing.IsDiamonds() && !transaction.IsForDiamonds())
            missing.c = StoreUtils.GetMissingAmount(new LineItem(Table.Currency, Currency.Diamonds, missing.c)).c;
        string purchase = SafeSet.Format(StringConstants.ToPurchaseThisItem, "punctuation", IsPushingBundle ? "," : ".");
        return $"{StringConstants.YouNeed}  {TextFormat.ToCurrencyLabelBold(missing)}\n{purchase}{(IsPushingBundle ? StringConstants.OrGetItInTheBundle : "")}";
    }

    /// Diamonds can't stand in for diamonds.
    public static Transaction? GetConversionTransaction(Transaction transaction)
    {
        var missing = StoreUtils.GetMissingAmount(transaction);
        if (missing.IsDiamonds()) return null;
        var conversion = TransactionCreator.CreateExchangeTransaction(missing);
        conversion.RootTransaction = transaction;
        return conversion;
    }

    public override void Clear()
    {
        base.Clear();
        itemImage.Clear();
    }
}
