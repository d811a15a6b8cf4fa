using Tollmere.Transactions;

namespace Hollyrest;

/// A card with one thing that the garden has earned. It flies away from here when the player claims.
public class DesignRewardLayout : Layout
{
    /// Opacity of the picture if the player has no room for more of the reward.
    const float MaxOutImageAlpha = 0.2f;

    const double CountSeconds = 0.8;

    public readonly RewardPicture Image = null!;
    public readonly Label RewardLabel = null!;
    public readonly Rectangle AnimationSource = null!;
    readonly Label rewardName = null!;

    /// Rays behind a reward that a rewarded video has increased.
    public readonly SceneObject Shine = null!;

    DesignRewardData? reward;

    /// Amount that a rewarded video has added.
    public LineItem AdditionalRVReward { get; set; }

    /// Whether the reward was claimed, and has started to fly to its counter.
    public bool IsClaimed { get; private set; }

    public LineItem Reward => reward?.Reward ?? default;
    public LineItem TotalReward => Reward + AdditionalRVReward;
    public DesignRewardType Type => reward?.Type ?? default;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref reward)) return;
        (AdditionalRVReward, IsClaimed) = (default, false);
        Shine.ActiveSelf = false;
        Image.SetData(reward.Reward);
        Image.Object.GetOrAdd<CanvasGroup>().Alpha = reward.IsMaxedOut ? MaxOutImageAlpha : 1;
        (RewardLabel.Text, RewardLabel.Color) = (reward.RewardString, Styles.Get<Color>(reward.IsMaxedOut ? "full" : "ink"));
        rewardName.Text = reward.RewardName;
    }

    public void CountUp()
    {
        if (reward is { IsMaxedOut: false })
            Tweens.Run(0, Reward.c, CountSeconds, value => Tell((long)value)).With(this);
    }

    /// Adds the amount from a rewarded video, and counts up to the total.
    public Tween CountTo(LineItem additional, double seconds)
    {
        AdditionalRVReward = additional;
        return Tweens.Run(Reward.c, TotalReward.c, seconds, value => Tell((long)value));
    }

    void Tell(long amount) => RewardLabel.Text = TextFormat.ToCurrencyLabel(LineItemUtils.UpdateVisualReward(Reward) with { c = amount });

    /// Goes on while the screen changes.
    public void FlyUp()
    {
        IsClaimed = true;
        if (reward is { IsMaxedOut: false })
            new FlyUpAnimation(TotalReward, new(AnimationSource.WorldArea.Center, 0)) { PersistOnScreenChange = true }.SourceAnimation();
    }

    public override void Clear()
    {
        base.Clear();
        Image.Clear();
    }
}
