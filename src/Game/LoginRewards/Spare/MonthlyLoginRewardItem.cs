using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

public class MonthlyLoginRewardItem : Layout<LineItem>
{
    readonly Label text = null!;
    readonly ImageLoader imageLoader = null!;

    protected override void Take(LineItem reward)
    {
        imageLoader.SetData(reward.GetHeapImage());
        text.Text = reward switch
        {
            { t: Table.Currency, id: Currency.Trees } => StringConstants.OTP.PlantARealTreeTwoLines,
            { t: Table.Currency } => $"{TextFormat.CurrencyFormatLong(reward.c)}\n{TextFormat.ToCurrencyName(reward)}",
            { t: Table.SeedPackBox } => GlobalData.GameData?.SeedPackBoxes[reward.id]?.ShortenedName ?? "",
            _ => GlobalData.GameData?.Items.GetLocalized(reward.id)?.Name ?? "",
        };
    }

    public override void Clear()
    {
        base.Clear();
        imageLoader.Clear();
    }
}
