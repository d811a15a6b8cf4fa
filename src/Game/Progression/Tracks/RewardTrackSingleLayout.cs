namespace Hollyrest;

/// A reward track as one bar: the way from what was claimed last to what comes next.
public class RewardTrackSingleLayout : Layout
{
    readonly Rectangle progressBarEmpty = null!, progressBarFill = null!;
    readonly RewardPicture rewardImage = null!;
    readonly Label rewardLabel = null!;

    RewardTrackData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref this.data);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (data is null) return;
        float from = data.PreviousRequired, way = data.NextRequired - from;
        progressBarFill.Width = way == 0 ? 0 : Math.Clamp((data.Progress - from) / way, 0, 1) * progressBarEmpty.Width;
        if (data.IsCompleted || data.GetRewards(data.NextRewardIndex) is not [var reward, ..] || reward == default) return;
        rewardImage.SetData(reward);
        rewardLabel.SetActive(reward.IsCurrency());
        rewardLabel.Text = reward.IsCurrency() ? TextFormat.ToCurrencyValue(reward) : "";
    }

    public override void Clear()
    {
        base.Clear();
        rewardImage.Clear();
        rewardLabel.Text = "";
    }
}
