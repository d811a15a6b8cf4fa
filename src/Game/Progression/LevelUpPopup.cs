using Tollmere.Transactions;

namespace Hollyrest;

/// Celebrates a new level: the ring fills, the number changes, and the rewards pop up.
public class LevelUpPopup : Panel
{
    readonly UserLevelButton userLevelButton = null!;
    readonly UserProfileGroup player = null!;
    readonly Label infoLabel = null!, itemsUnlockedLabel = null!;
    readonly Grid rewardContainer = null!;
    readonly LevelUpRewardItem rewardItem = null!;
    readonly LevelUpPopupRewardAnimation levelUpPopupRewardAnimation = null!;

    /// The wreath around the player, and the light behind it.
    readonly List<Rectangle> scenes = [];
    readonly Rectangle textColumn = null!, wreathPlace = null!;

    LevelUpPopupData? levelUpData;

    List<LevelUpRewardItem> Items => levelUpPopupRewardAnimation.LevelUpRewardItems;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref levelUpData)) return;
        // Not in Refresh, which also runs when the window is resized: it would replace rewards that have already popped up.
        ShowRewards(levelUpData.LevelTierData.Rewards);
        NUFManager.Instance?.FireLevelUpAnalytics(levelUpData.LevelTierData.Level);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (levelUpData is not { LevelTierData: var level }) return;
        var (achieved, with, experience) = TextFormat.GetLevelUpInfo(level.RequiredExp);
        infoLabel.Text = $"{achieved}\n{with} {experience}";
        player.SetData(levelUpData.ProfileData);
        userLevelButton.Level = level.Level;
        Arrange();
    }

    void Arrange()
    {
        bool isWide = LandscapeCelebration.Arrange(Rectangle.Size, scenes, textColumn);
        textColumn.Height = Rectangle.Height / textColumn.Object.LocalScale.Y;
        wreathPlace.SetActive(!isWide);
        if (!isWide) scenes.ForEach(scene => scene.Object.Position = wreathPlace.Object.Position);
    }

    void ShowRewards(List<LineItem> rewards)
    {
        Forget();
        rewardContainer.Columns = rewards.Count == 4 ? 2 : Math.Clamp(rewards.Count, 1, 3);
        itemsUnlockedLabel.Object.ActiveSelf = rewards.Count > 0;
        foreach (var reward in rewards)
        {
            var item = CreateUtils.AddChild(rewardContainer, rewardItem);
            item.SetData(reward);
            Items.Add(item);
        }
    }

    public override void Open()
    {
        if (levelUpData is not { LevelTierData: var level }) return;
        userLevelButton.SetDataWithoutVisualChange(new UserLevelButtonData(levelUpData.ProfileData?.PlayerXpState));
        // The ring starts empty at the previous level, so that popups for several levels continue one another.
        (userLevelButton.Level, userLevelButton.Fill) = (level.Level - 1, 0);
        Get<LevelUpPopupAnimation>()!.PlayLevelUpAnimation(level.Level);
    }

    public void OnContinuePressed()
    {
        EventManager.Invoke(NUFEvent.OnLevelUp);
        OnClosePressed();
        _ = RewardOpener.Open(levelUpData?.LevelTierData.Rewards);
        Engine.Get<RateAppManager>()?.ShowRateAppPopup(GlobalData.Level);
    }

    /// Adds the level's rewards to the displayed balance, which excludes them while the popup is open.
    public override void Close() => EventManager.Invoke(GameEvent.SyncWithInventory);

    public override bool OnBackPressed()
    {
        OnContinuePressed();
        return true;
    }

    public override void Clear()
    {
        base.Clear();
        player.Clear();
        Forget();
    }

    void Forget()
    {
        foreach (var item in Items) item.Object.DestroyNow();
        Items.Clear();
    }
}
