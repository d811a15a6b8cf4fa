using Tollmere.Transactions;

namespace Hollyrest;

/// An item among rewards. How many there are of it can be told later.
public class RewardItemInfoButton : Layout
{
    const float RevealSeconds = 0.7f;

    readonly ItemInfoButton infoButton = null!;
    readonly ItemRewardBadge itemRewardBadge = null!;

    ItemData? data;

    public Curve AnimateInScaleCurve { get; set; } = Curve.Parse("0 0, 0.35 1.25, 0.6 0.92, 1 1");

    public int ItemId => data?.Id ?? 0;

    public override void OnCreate() => infoButton.DisableBadge = infoButton.DisableCost = true;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType(data, out this.data, allowNull: true)) return;
        itemRewardBadge.SetActive(false);
        if (this.data is not null) infoButton.SetData(this.data);
    }

    public void AddShowRewardAmountToSequence(Sequence sequence, LineItem reward, float delay)
    {
        itemRewardBadge.SetData(reward);
        sequence.Insert(delay, () => itemRewardBadge.SetActive(true))
            .Insert(delay, Tweens.Run(0f, 1, RevealSeconds, time => itemRewardBadge.Object.LocalScale = new(AnimateInScaleCurve.At(time))).With(itemRewardBadge));
    }

    public override void Clear()
    {
        base.Clear();
        infoButton.Clear();
    }
}
