using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// One type of reward in a season pass, with its total amount.
public class SeasonPassPrize : Layout<LineItem>
{
    readonly ImageLoader image = null!;
    readonly Label label = null!;

    protected override void Take(LineItem prize)
    {
        // Currencies other than coins and diamonds have no special image for season passes.
        image.SetData(prize.IsCurrency() && !prize.IsCoinsOrDiamonds() ? prize.GetLineItemImage() : Images.GetImage(prize switch
        {
            { t: Table.Item } => Images.PassItemsId,
            { t: Table.SeedPackBox } => Images.PassBoxesId,
            _ when prize.IsDiamonds() => Images.PassDiamondsId,
            _ => Images.PassCoinsId,
        }));
        label.Text = prize.IsCurrency() ? TextFormat.ToCurrencyLabelWithName(prize) : $"{prize.c} {NameOf(prize)}";
    }

    static string NameOf(LineItem prize) => prize switch
    {
        { t: Table.SeedPackBox, c: 1 } => StringConstants.Nurture.CollectionBox,
        { t: Table.SeedPackBox } => StringConstants.Nurture.CollectionBoxes,
        { c: 1 } => StringConstants.LineItemItems,
        _ => StringConstants.LineItemItemsPlural,
    };

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
