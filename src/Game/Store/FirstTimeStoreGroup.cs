namespace Hollyrest;

/// Shows the reward for the first video of the day next to the usual one.
public class FirstTimeStoreGroup : Layout
{
    const int IconSize = 20;

    readonly Label? titleFirstLabel, bodyOldRewardLabel, bodyNewRewardLabel, diamondBonusLabel;

    StoreItemData? storeItemData;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref storeItemData);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (storeItemData?.VideoData is not { } video) return;
        titleFirstLabel?.Text = StringConstants.Ads.FirstWatchAVideoTitle;
        bodyOldRewardLabel?.Text = TextFormat.ToCurrencyLabelWithSizedIcon(video.RewardLineItem, IconSize);
        bodyNewRewardLabel?.Text = TextFormat.ToCurrencyLabelWithSizedIcon(video.FirstWatchRewardLineItem, IconSize);
        diamondBonusLabel?.Text = string.Format(StringConstants.Ads.FirstWatchBonus,
            TextFormat.ToEarnedCurrencyLabelWithSizedIcon(video.FirstWatchRewardLineItem - video.RewardLineItem, IconSize));
    }
}
