using Tollmere.Transactions;

namespace Hollyrest;

/// One of the things on a stone.
public class EndlessOfferRewardLayout : Layout
{
    const float Large = 1.6f;

    readonly ImageLoader rewardImage = null!;
    readonly SproutBoostButton sproutBoost = null!;
    readonly NewPlantBoostButton newPlantBoost = null!;

    LineItem reward;

    /// An item that can be had nowhere else.
    public bool IsExclusive =>
        reward.IsItem() && GlobalData.GameData?.Items[reward.id] is { } item && item.IsEndlessOfferExclusive() && item.IsFromActiveEndlessOffer();

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref reward)) return;
        reward = LineItemUtils.UpdateVisualReward(reward);
        rewardImage.SetData(reward.GetHeapImage());
        rewardImage.Object.LocalScale = System.Numerics.Vector3.One;
        StopBoosts();
        Get<ExclusiveTagAnimation>()!.Show(IsExclusive);
    }

    public void TellExclusive() => Get<ExclusiveTagAnimation>()!.Play();

    void StopBoosts()
    {
        sproutBoost.SetActive(false);
        newPlantBoost.SetActive(false);
    }

    /// Boosts show what they do.
    public Sequence AnimateClaimed() => new Sequence().Insert(0, () =>
        {
            AudioControllerUtils.GetLineItemAudioEventCall(reward)?.Invoke();
            sproutBoost.SetActive(reward.IsSproutBoost());
            newPlantBoost.SetActive(reward.IsGuaranteeNewBoost());
        })
        .Append(rewardImage.Object.ScaleTo(Large, 0.3).Ease(Ease.OutSine)).Append(rewardImage.Object.ScaleTo(1, 0.5).Ease(Ease.OutBounce));

    public override void Clear()
    {
        base.Clear();
        rewardImage.Clear();
        StopBoosts();
    }
}
