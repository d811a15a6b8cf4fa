using Tollmere.Transactions;

namespace Hollyrest;

/// An item among rewards: its price, how many the player owns, and how many the reward brings.
public class RewardItemInfoButton : Layout
{
    const float RevealSeconds = 0.7f, BadgeShrinkSeconds = 0.3f;

    readonly ItemInfoButton infoButton = null!;
    readonly ItemRewardBadge itemRewardBadge = null!;

    ItemData? data;

    public Curve AnimateInScaleCurve { get; set; } = Curve.Parse("0 0, 0.35 1.25, 0.6 0.92, 1 1");

    /// Whether the reward is part of a bundle, whose animation adds the count to the number owned.
    public bool IsInBundle { get; set; }

    public int ItemId => data?.Id ?? 0;

    public override void OnCreate()
    {
        // The badge disappears once its count has been added to the number owned.
        if (IsInBundle)
            this.Listen(UIEvent.AnimateBundleInfoPopupReward, () => itemRewardBadge.ScaleTo(0, BadgeShrinkSeconds).Ease(Ease.InBack), whileEnabled: true);
    }

    /// Takes an item, or a reward with so many of it.
    public override void SetData(object? data)
    {
        base.SetData(data);
        var reward = data as LineItem? ?? default;
        data = reward.IsItem() ? GlobalData.GameData?.Items.GetLocalized(reward.id) : data;
        if (!SafeSet.CheckType(data, out this.data, allowNull: true)) return;
        itemRewardBadge.SetActive(reward.IsItem());
        if (reward.IsItem()) itemRewardBadge.SetData(reward);
        if (this.data is not null) infoButton.SetData(this.data);
    }

    public void HideOwnedCount()
    {
        infoButton.DisableBadge = true;
        infoButton.ShowBadge(false);
    }

    public void AddShowRewardAmountToSequence(Sequence sequence, LineItem reward, float delay)
    {
        itemRewardBadge.SetData(reward);
        sequence
            .Insert(delay, () => itemRewardBadge.SetActive(true))
            .Insert(delay, Tweens.Run(0f, 1f, RevealSeconds, Reveal).With(itemRewardBadge));

        void Reveal(float time) => itemRewardBadge.Object.LocalScale = new(AnimateInScaleCurve.At(time));
    }

    public override void Clear()
    {
        base.Clear();
        infoButton.Clear();
    }
}
