using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// A part of the prize for a collection: its picture, and how much.
public class NurtureCollectionPrizeRewardLayoutv2 : Layout
{
    /// Index of the diamonds' image among those for growing amounts, and id of the image for water.
    const int DiamondImageIndex = 4, WaterImageId = 30911;

    readonly Label text = null!;
    readonly ImageLoader imageLoader = null!;

    LineItem reward;

    public override void SetData(object? data)
    {
        base.SetData(data);
        SafeSet.CheckType(data, out reward);
    }

    public override void Refresh()
    {
        base.Refresh();
        SetRewardText();
        imageLoader.SetData(GetCurrencyImage());
    }

    void SetRewardText()
    {
        if (reward.IsSeedPackBox() && GlobalData.GameData?.SeedPackBoxes[reward.id] is { } box) text.Text = $"<sprite={box.SpriteIcon}> {reward.c} {box.ShortenedName}";
        else if (reward.IsCurrency()) text.Text = TextFormat.ToCurrencyLabel(reward);
        else Log.LogError("Unknown reward type, cannot find title.");
    }

    string? GetCurrencyImage()
    {
        if (reward.IsSeedPackBox()) return LineItemUtils.GetSeedPackBoxImage(reward);
        if (!reward.IsCurrency())
        {
            Log.LogError("Unknown reward type, cannot find image.");
            return null;
        }
        var currency = LineItemUtils.FindCurrency(reward.id);
        if (!GameConstants.Configs.Nurture.NurtureVersion3) return currency?.Image;
        return reward.id switch
        {
            Currency.Water => GameConstants.Images.GetImage(WaterImageId) ?? currency?.Image,
            Currency.Diamonds => currency?.Images.OrderBy(static heap => heap.Amount).ElementAtOrDefault(DiamondImageIndex)?.Path ?? currency?.Image,
            _ => currency?.Image,
        };
    }
}
