namespace Hollyrest;

/// What a sprout brings to whoever shares it, thing by thing.
public class NurseryRewardPanelGroup : Layout<NurseryRewardPanelGroupData>
{
    readonly Label? titleLabel, descriptionLabel;
    readonly List<NurseryRewardGroup> rewardGroups = [];

    protected override void Take(NurseryRewardPanelGroupData data)
    {
        titleLabel?.Text = data.Title;
        descriptionLabel?.Text = data.Description;
        descriptionLabel.SetActive(data.Description.Length > 0);
        foreach (var (group, reward) in rewardGroups.Zip(data.Rewards)) group.SetData(reward);
    }

    public override void Clear()
    {
        base.Clear();
        rewardGroups.ForEach(static group => group.Clear());
    }
}
