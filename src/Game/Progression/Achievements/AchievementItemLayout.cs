using System.Numerics;
using Tollmere.ErrorMessages;
using Tollmere.Transactions;
using Verrow.Common.Infrastructure;

namespace Hollyrest;

/// Row of an achievement, with a template for each state. Once the target is reached, a tap claims the reward and plays an animation.
public class AchievementItemLayout : Layout
{
    const double CheckMarkSeconds = 0.5, FadeSeconds = 0.5, ButtonFadeSeconds = 0.3;
    const float ShrinkSeconds = 0.5f;

    readonly AchievementItemGroup progressGroup = null!;
    readonly Button button = null!;
    readonly CanvasGroup content = null!;
    readonly CanvasGroup? claimButton;
    readonly PillClaimAnimation? pillClaimAnimation;

    AchievementItemData? itemData;
    Sequence? claimSequence;

    /// Claimed rewards whose fly-up animation hasn't started yet.
    IReadOnlyList<LineItem> claimedRewards = [];

    /// Whether the animation after a claim is still playing.
    public bool IsClaiming => claimSequence is not null;

    /// Height to which the row shrinks after a claim if the achievement has another step, in canvas units.
    public float DismissedHeight { get; set; }

    /// Extra height of a row with several rewards, in canvas units.
    public float MultiRewardExtraHeight { get; set; }

    AchievementsPopup? Popup => Object.Above<AchievementsPopup>();
    LineItem SeedPackBox => itemData?.Rewards.Find(LineItemUtils.IsSeedPackBox) ?? default;

    public override void SetData(object? data)
    {
        // The new data may belong to another achievement or step, so a running claim animation ends here.
        StopClaiming();
        base.SetData(data);
        pillClaimAnimation?.Clear();
        progressGroup.SetData(data);
        content.Alpha = 1;
        if (!CheckData(data, ref itemData)) return;
        claimButton?.Alpha = itemData.IsFinished ? 0 : 1;
        button.Interactable = itemData.IsReadyToClaim || itemData.CanInvite || !SeedPackBox.IsDefault;
    }

    public override Vector2 GetSize(Vector2 container, object? data)
    {
        var size = GetSize();
        if (data is AchievementItemData one) size.Y += (one.Rewards.Count > 1 ? MultiRewardExtraHeight : 0) + progressGroup.GetExtraHeight(one, container.X);
        return size;
    }

    public override void Clear()
    {
        base.Clear();
        StopClaiming();
        itemData = null;
        progressGroup.Clear();
    }

    public void PressAchievementHandler()
    {
        if (itemData is null) return;
        if (itemData.CanInvite)
        {
            Get<UIAnalytics>()?.Send();
            Engine.Get<InviteManager>()?.Invite("achievements");
        }
        else if (itemData.IsReadyToClaim) ClaimAchievement(itemData);
        else if (!SeedPackBox.IsDefault) CanvasManager.Instance?.OpenPopup<SeedPackBoxInformationPopup>(SeedPackBox.id);
    }

    async void ClaimAchievement(AchievementItemData claimed)
    {
        if (Engine.Get<AchievementsManager>() is not { } achievements) return;
        button.Interactable = false;
        try
        {
            var answer = await achievements.ClaimAchievement(claimed);
            if (!this.Exists() || !Engine.IsRunning) return;
            if (answer is { IsSuccess: true })
            {
                ShowClaimedRewards(claimed);
                // Fire-and-forget: other achievements may have changed, but the reward animation doesn't wait for the response.
                _ = achievements.FetchAchievementProgress();
                return;
            }
            // The reward was already claimed, for example on another device: refresh the list to show the next step.
            if (answer?.Error?.ErrorCode == VerrowErrors.Achievements.RewardsAlreadyClaimed.ErrorCode)
            {
                await achievements.FetchAchievementProgress();
                Popup?.SetDirty();
            }
            else if (answer is not null) ErrorUtils.HandleError(answer.Error, showDefaultError: true);
        }
        catch (Exception exception) { Log.LogException(exception); }
        if (this.Exists() && itemData == claimed) button.Interactable = true;
    }

    /// Plays the reward animation, even if the row was given another achievement during the request.
    void ShowClaimedRewards(AchievementItemData claimed)
    {
        claimedRewards = [.. claimed.GetRewards().Select(static one => one.GrantedReward)];
        EventManager.Invoke(NUFEvent.OnAchievementClaimed);
        EventManager.Invoke(UIEvent.OnAchievementClaimed);
        EventManager.Invoke(AudioEvent.OnClaimCurrency, claimedRewards);
        _ = RewardOpener.Open(claimedRewards);
        if (itemData == claimed)
        {
            Leave(claimed);
            return;
        }
        PlayRewardAnimations();
        EventManager.Invoke(UIEvent.OnAchievementsUpdated);
        RaiseInventoryChanged();
    }

    /// Flies all rewards except titles one after another, and then the titles to the profile tab in the footer.
    void PlayRewardAnimations()
    {
        var rewards = claimedRewards.Select(reward => (Reward: reward, Source: progressGroup.GetAnimationSource(reward)))
            .ToLookup(static one => one.Reward.IsTitle());
        claimedRewards = [];
        Fly([.. rewards[false]], () =>
        {
            foreach (var (_, source) in rewards[true]) EffectsLayerController.Controller?.PlayTitleFooterAnimation(source, "footerTab4", default);
        });
    }

    static void Fly(List<(LineItem Reward, Vector3 Source)> rewards, Action landed)
    {
        if (rewards is not [var (reward, source), ..]) landed();
        else EffectsLayerController.Controller?.PlayCurrencyAnimation(reward, source, () => Fly(rewards[1..], landed), updateOtherCurrencies: false);
    }

    static void RaiseInventoryChanged() => EventManager.Invoke(GameEvent.OnInventoryChanged, GlobalData.UserData?.Inventory);

    /// Plays the claim animation. In the achievements popup, the row then shrinks to show the next step, or disappears.
    void Leave(AchievementItemData claimed)
    {
        claimSequence = new Sequence();
        if (pillClaimAnimation is not null) claimSequence.Append(pillClaimAnimation.AnimateCheckmarkInSequence());
        claimSequence.Append(PlayRewardAnimations).AppendWait(CheckMarkSeconds);
        if (Popup is { } popup && Object.Above<Container>() is { } list)
        {
            popup.AwaitAnimation(Object, animating: true);
            bool goesOn = Engine.Get<AchievementsManager>()?.FindAchievement(one => one.CmsData.Id == claimed.CmsData.Id) is { IsFinished: false };
            if (goesOn && claimButton is not null) claimSequence.Append(claimButton.FadeTo(0, ButtonFadeSeconds));
            else claimSequence.Append(content.FadeTo(0, FadeSeconds));
            float height = goesOn ? DismissedHeight + progressGroup.GetExtraHeight(claimed, Rectangle.Width) : -AchievementsPopup.Spacing;
            claimSequence.Append(list.AnimateRectSize(Index, height, ShrinkSeconds, Ease.InOutCubic));
        }
        claimSequence.Then(StopClaiming);
    }

    void StopClaiming()
    {
        if (claimSequence is not { } running) return;
        claimSequence = null;
        TweenUtils.SafeKill(running);
        PlayRewardAnimations();
        Popup?.AwaitAnimation(Object, animating: false);
        RaiseInventoryChanged();
    }
}
