namespace Hollyrest;

/// What a sprout brings to whoever shares it, thing by thing.
public class NurseryRewardPanelGroup : Layout
{
    readonly Label? titleLabel, descriptionLabel;
    readonly List<NurseryRewardGroup> rewardGroups = [];

    NurseryRewardPanelGroupData? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        titleLabel?.Text = this.data.Title;
        descriptionLabel?.Text = this.data.Description;
        descriptionLabel.SetActive(this.data.Description.Length > 0);
        foreach (var (group, reward) in rewardGroups.Zip(this.data.Rewards)) group.SetData(reward);
    }

    public override void Clear()
    {
        base.Clear();
        rewardGroups.ForEach(static group => group.Clear());
    }
}
