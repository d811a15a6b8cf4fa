using static Hollyrest.GameConstants;

namespace Hollyrest;

/// An achievement: what there is to do, how far the player is, and what it brings.
public class AchievementItemGroup : Layout
{
    readonly RadialProgressBarGeneric radialProgressBar = null!;
    readonly Label text = null!, subText = null!;
    readonly SceneObject rewardsContainer = null!, checkmark = null!, headerRoot = null!;
    readonly CountdownLayout timer = null!;
    readonly Layout achievementRewardLayoutTemplate = null!;

    AchievementItemData? itemData;

    /// What can be had for a while only is yellow.
    Color Color => itemData switch { { IsInviteType: true } => Colors.AchievementInvitePurple, { IsTimed: true } => Colors.LumbrelYellow, _ => Colors.EnabledGreen };

    /// Where the rewards fly from.
    public System.Numerics.Vector2 RewardsCenter => rewardsContainer.Rectangle!.WorldArea.Center;

    public override void SetData(object? data)
    {
        base.SetData(data);
        timer.Clear();
        if (!CheckData(data, ref itemData)) return;
        text.Text = itemData.AchievementTitle;
        subText.Text = itemData.CmsData.SubText;
        subText.SetActive(itemData.CmsData.SubText.Length > 0);
        checkmark.ActiveSelf = itemData.IsFinished;
        radialProgressBar.SetActive(!itemData.IsFinished);
        radialProgressBar.SetData(new RadialProgressBarGenericData(
            TextFormat.ColoredToProgressLabel(itemData.CmsData.Type, itemData.CurrentAmount, itemData.TargetAmount, Color), itemData.Progress, itemData.PreviousProgress, Color));
        CreateUtils.Fill(rewardsContainer, achievementRewardLayoutTemplate, itemData.GetActualRewards());
        headerRoot.ActiveSelf = itemData.EndOfTime > 0;
        if (!headerRoot.ActiveSelf) return;
        timer.SetData(itemData.EndOfTime);
        timer.OnCountdownEnded += static () => _ = Engine.Get<AchievementsManager>()?.FetchAchievementProgress();
    }

    public override void Clear()
    {
        base.Clear();
        timer.Clear();
    }
}
