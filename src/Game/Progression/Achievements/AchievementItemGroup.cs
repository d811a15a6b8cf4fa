namespace Hollyrest;

/// An achievement: what there is to do, how far the player is, and what it brings.
public class AchievementItemGroup : Layout
{
    readonly Label text = null!;
    readonly Label? subText, progressLabel;
    readonly Box? progressBar;
    readonly SceneObject rewardsContainer = null!;
    readonly SceneObject? headerRoot;
    readonly CountdownLayout? timer;
    readonly Layout achievementRewardLayoutTemplate = null!;

    AchievementItemData? itemData;

    /// Where the rewards fly from.
    public System.Numerics.Vector2 RewardsCenter => rewardsContainer.Rectangle!.WorldArea.Center;

    public override void SetData(object? data)
    {
        base.SetData(data);
        timer?.Clear();
        if (!CheckData(data, ref itemData)) return;
        text.Text = itemData.AchievementTitle;
        subText?.Text = itemData.CmsData.SubText;
        subText?.SetActive(itemData.CmsData.SubText.Length > 0);
        progressLabel?.Text = TextFormat.ToProgressInWords(itemData.CmsData.Type, itemData.CurrentAmount, itemData.TargetAmount);
        progressBar?.FillAmount = itemData.Progress;
        progressBar?.Gradient = Styles.Get<Gradient>(itemData.IsTimed ? "awardTimed" : "awardUnderWay");
        CreateUtils.Fill(rewardsContainer, achievementRewardLayoutTemplate, itemData.GetRewards());
        headerRoot.SafeSetActive(itemData.EndOfTime > 0);
        if (timer is null || itemData.EndOfTime <= 0) return;
        timer.SetData(itemData.EndOfTime);
        timer.OnCountdownEnded += static () => _ = Engine.Get<AchievementsManager>()?.FetchAchievementProgress();
    }

    public override void Clear()
    {
        base.Clear();
        timer?.Clear();
    }
}
