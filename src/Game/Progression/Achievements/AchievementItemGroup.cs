namespace Hollyrest;

/// An achievement: what there is to do, how far the player is, and what it brings.
public class AchievementItemGroup : Layout
{
    readonly Label text = null!, subText = null!;
    readonly Row rewardsContainer = null!;
    readonly Layout rewardTemplate = null!;

    AchievementItemData? itemData;

    public override void SetData(object? data)
    {
        base.SetData(data);
        RectTransformUtilities.DestroyChildren(rewardsContainer.Rectangle);
        if (!CheckData(data, ref itemData)) return;
        text.Text = itemData.AchievementTitle;
        subText.Text = itemData.CmsData.SubText;
        foreach (var reward in itemData.CmsData.Rewards) CreateUtils.AddChild(rewardsContainer, rewardTemplate).SetData(reward);
    }
}
