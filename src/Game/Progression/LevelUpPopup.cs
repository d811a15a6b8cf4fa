using Tollmere.Transactions;

namespace Hollyrest;

/// The player has reached a level: the ring fills, the number changes, and what the level brings becomes his.
public class LevelUpPopup : Panel
{
    const double BeforeRewards = 1.4, BetweenRewards = 0.2, BeforeTitle = 0.3, OfGrowth = 1.3;
    const float FirstTitleSeconds = 0.3f, SecondTitleSeconds = 0.9f;

    readonly UserLevelButton userLevelButton = null!;
    readonly ImageLoader photo = null!;
    readonly Portrait portrait = null!;
    readonly Wreath wreath = null!;
    readonly Label infoLabel = null!;

    /// Congratulations come first; then it says what for.
    readonly CanvasGroup firstTitle = null!, secondTitle = null!;
    readonly SceneObject rewardsTitle = null!;
    readonly Grid rewardContainer = null!;
    readonly LevelUpRewardItem rewardItem = null!;

    readonly List<LevelUpRewardItem> items = [];
    LevelUpPopupData? gained;
    Sequence? celebration;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref gained)) NUFManager.Instance?.FireLevelUpAnalytics(gained.LevelTierData.Level);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (gained is not { LevelTierData: var level }) return;
        infoLabel.Text = $"{StringConstants.WithAnExperienceOfOver} {TextFormat.ToExperience(level.RequiredExp)}";
        portrait.Seed = $"{gained.ProfileData?.UserId}";
        photo.SetData(gained.ProfileData?.ImageXLarge);
        userLevelButton.Level = level.Level;
        ShowRewards(level.Rewards);
    }

    void ShowRewards(List<LineItem> rewards)
    {
        Forget();
        rewardContainer.Columns = rewards.Count > 4 ? 3 : Math.Max(rewards.Count, 1);
        rewardsTitle.ActiveSelf = rewardContainer.Object.ActiveSelf = rewards.Count > 0;
        foreach (var reward in rewards)
        {
            var item = CreateUtils.AddChild(rewardContainer, rewardItem);
            item.SetData(reward);
            items.Add(item);
        }
    }

    public override void Open()
    {
        if (gained is not { LevelTierData: var level }) return;
        userLevelButton.SetDataWithoutVisualChange(new UserLevelButtonData(gained.ProfileData?.PlayerXpState));
        // Of several levels at once, each begins where the last one ended.
        int before = level.Level - 1;
        (userLevelButton.Level, userLevelButton.Fill) = (before, before == gained.OldPlayerXpState.Level ? UserLevelUtils.GetProgress(gained.OldPlayerXpState.Xp) : 0);
        (firstTitle.Alpha, secondTitle.Alpha) = (1, 0);
        celebration = new Sequence()
            .Append(userLevelButton.AnimateToCurrentValuesPopup(level.Level))
            .AppendWait(BeforeTitle)
            .Append(firstTitle.FadeTo(0, FirstTitleSeconds))
            .Append(secondTitle.FadeTo(1, SecondTitleSeconds))
            .Insert(0, Tweens.Run(0f, 1f, OfGrowth, grown => wreath.Grown = grown).Ease(Ease.OutSine));
        for (int i = 0; i < items.Count; i++)
        {
            items[i].ItemRewardAnimation.Set();
            double at = BeforeRewards + i * BetweenRewards;
            celebration.Insert(at, items[i].ItemRewardAnimation.PopRewardSequence()).Insert(at, items[i].ItemRewardAnimation.PopBadge());
        }
        EventManager.Invoke(AudioEvent.OnLevelUpParticles);
    }

    public void OnContinuePressed()
    {
        EventManager.Invoke(NUFEvent.OnLevelUp);
        OnClosePressed();
        if (gained is not { LevelTierData: var level }) return;
        _ = Unpacking.Open(level.Rewards);
        Engine.Get<RateAppManager>()?.ShowRateAppPopup(level.Level);
    }

    public override bool OnBackPressed()
    {
        OnContinuePressed();
        return true;
    }

    public override void Clear()
    {
        base.Clear();
        TweenUtils.SafeKill(celebration);
        photo.Clear();
        Forget();
    }

    void Forget()
    {
        foreach (var item in items) item.Object.DestroyNow();
        items.Clear();
    }
}
