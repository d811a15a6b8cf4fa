using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// One kind of what a pass brings, and how much of it.
public class SeasonPassPrize : Layout<SeasonPassPrize.Data>
{
    public new sealed record Data(LineItem Example, long Count);

    readonly ImageLoader image = null!;
    readonly Label countLabel = null!, nameLabel = null!;

    protected override void Take(Data data)
    {
        var (example, count) = data;
        image.SetData((example with { c = count }).GetHeapImage());
        countLabel.Text = TextFormat.CurrencyFormat(count);
        nameLabel.Text = example.t switch
        {
            Table.Currency when example.IsTrees() => count == 1 ? StringConstants.OTP.PlantARealTree
                : TextFormat.Capitalize(string.Format(StringConstants.OTP.PlantRealTrees, "").Trim()),
            Table.Currency => TextFormat.ToCurrencyName(example with { c = count }) ?? "",
            // Elsewhere the words stand in a sentence.
            Table.SeedPackBox => TextFormat.Capitalize(count == 1 ? StringConstants.Nurture.CollectionBox : StringConstants.Nurture.CollectionBoxes),
            _ => TextFormat.Capitalize(count == 1 ? StringConstants.LineItemItems : StringConstants.LineItemItemsPlural),
        };
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
