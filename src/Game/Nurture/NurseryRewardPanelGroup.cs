namespace Hollyrest;

/// Lists the rewards for sharing a sprout.
public class NurseryRewardPanelGroup : Layout<NurseryRewardPanelGroupData>
{
    readonly Label? titleLabel, descriptionLabel;
    readonly List<NurseryRewardGroup> rewardGroups = [];

    protected override void Take(NurseryRewardPanelGroupData data)
    {
        titleLabel?.Text = data.Title;
        descriptionLabel?.Text = data.Description;
        descriptionLabel.SetActive(data.Description.Length > 0);
        foreach (var (place, group) in rewardGroups.Index())
        {
            group.SetActive(place < data.Rewards.Count);
            if (place < data.Rewards.Count) group.SetData(data.Rewards[place]);
        }
    }

    public override void Clear()
    {
        base.Clear();
        rewardGroups.ForEach(static group => group.Clear());
    }
}
