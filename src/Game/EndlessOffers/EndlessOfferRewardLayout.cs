using Tollmere.Transactions;

namespace Hollyrest;

/// One of the things on a stone.
public class EndlessOfferRewardLayout : Layout
{
    const float Large = 1.6f;

    readonly ImageLoader rewardImage = null!;

    LineItem reward;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref reward)) return;
        reward = LineItemUtils.UpdateVisualReward(reward);
        rewardImage.SetData(reward.GetHeapImage());
        rewardImage.Object.LocalScale = System.Numerics.Vector3.One;
    }

    public Sequence AnimateClaimed() => new Sequence().Insert(0, () => AudioControllerUtils.GetLineItemAudioEventCall(reward)?.Invoke())
        .Append(rewardImage.Object.ScaleTo(Large, 0.3).Ease(Ease.OutSine)).Append(rewardImage.Object.ScaleTo(1, 0.5).Ease(Ease.OutBounce));

    public override void Clear()
    {
        base.Clear();
        rewardImage.Clear();
    }
}
