using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// Look of a season pass step, and its animation after a claim: the reward flies away or pops, and then the card fades.
public class SeasonPassRewardLayoutAnimation : Component
{
    const double ItemSeconds = 0.5, ItemPauseSeconds = 2, OverlaySeconds = 0.75, ButtonSeconds = 0.5, NameDelay = 0.25;
    const float Small = 0.9f, FadedAlpha = 0.5f;

    readonly Rectangle flyUpOrigin = null!;
    readonly CanvasGroup claimedOverlay = null!, claimButton = null!, nameLabelSmall = null!, nameLabel = null!, itemAnimation = null!;

    /// Amount of an item, visible once it is claimed.
    readonly SceneObject itemCountBadge = null!;

    Sequence? sequence;
    LineItem reward;

    public bool IsAnimating => sequence is { IsPlaying: true };

    public override void OnDisable() => Clear();
    public void Clear() => TweenUtils.SafeKill(sequence);

    /// Applies the state without an animation. Ignored while the claim animation is playing.
    public void Set(bool isClaimed, bool isClaimable, bool isLocked, LineItem reward)
    {
        if (IsAnimating) return;
        this.reward = reward;
        (itemAnimation.Alpha, itemAnimation.Object.LocalScale, claimedOverlay.Alpha) = (1, Vector3.One, isClaimed ? 1 : 0);
        SetClaimable(isClaimable && !isLocked);
        itemCountBadge.ActiveSelf = isClaimed && reward.IsItem();
    }

    void SetClaimable(bool isClaimable)
    {
        claimButton.Alpha = nameLabelSmall.Alpha = isClaimable ? 1 : 0;
        nameLabel.Alpha = isClaimable ? 0 : 1;
    }

    public void PlayClaimAnimation(SeasonPassRewardLayout.LayoutData step)
    {
        Clear();
        claimedOverlay.Alpha = 0;
        itemCountBadge.ActiveSelf = false;
        SetClaimable(true);
        sequence = new Sequence()
            .Insert(0, () => { if (Engine.Get<SeasonPassManager>() is { ScrollOnClaimAnimation: true }) step.Popup.ScrollToClaimable(); })
            .Append(AnimateReward())
            .Append(FadeCard())
            .Then(() => { if (step.Pass.IsCompleted) step.Popup.Refresh(); });
    }

    Sequence AnimateReward()
    {
        if (reward.IsCoins() || reward.IsDiamonds())
            return new Sequence().Insert(0, () =>
                EffectsLayerController.Controller?.PlayCurrencyAnimation(reward, flyUpOrigin.Object.Position, null, updateOtherCurrencies: true));
        if (!reward.IsItem()) return new Sequence().Insert(0, () =>
        {
            AudioControllerUtils.GetLineItemAudioEventCall(reward)?.Invoke();
            EventManager.Invoke(GameEvent.SyncWithInventory);
            _ = RewardOpener.Open(RewardOpener.GetUnopened(GlobalData.UserData?.Inventory));
        });
        return new Sequence()
            .Insert(0, itemAnimation.Object.ScaleTo(Small, ItemSeconds))
            .Insert(0, itemAnimation.FadeTo(FadedAlpha, ItemSeconds))
            .Insert(0, claimButton.FadeTo(0, ItemSeconds))
            .Insert(0, nameLabelSmall.FadeTo(0, ItemSeconds))
            .Insert(ItemSeconds, itemAnimation.Object.ScaleTo(1, ItemSeconds).Ease(Ease.OutBack))
            .Insert(ItemSeconds, itemAnimation.FadeTo(1, ItemSeconds))
            .Insert(ItemSeconds, nameLabel.FadeTo(1, ItemSeconds))
            .Then(ShowCount).AppendWait(ItemPauseSeconds);
    }

    void ShowCount()
    {
        itemCountBadge.ActiveSelf = true;
        itemCountBadge.LocalScale = new(0.01f);
        itemCountBadge.ScaleTo(1, ItemSeconds).Ease(Ease.OutBack);
        EventManager.Invoke(AudioEvent.OnLevelUpItemIncrement);
    }

    Sequence FadeCard() => new Sequence()
        .Insert(0, claimedOverlay.FadeTo(1, OverlaySeconds))
        .Insert(0, claimButton.FadeTo(0, ButtonSeconds)).Insert(0, nameLabelSmall.FadeTo(0, ButtonSeconds))
        .Insert(NameDelay, nameLabel.FadeTo(1, ButtonSeconds));
}
