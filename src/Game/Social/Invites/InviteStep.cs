namespace Hollyrest;

/// What so many friends bring. The more there is, the larger the heap.
public class InviteStep : Layout<InviteStep.Data>
{
    readonly ImageLoader picture = null!;
    readonly Label amountLabel = null!, countLabel = null!;
    readonly SceneObject claimedMark = null!, amount = null!;

    /// Of the track, and the step in it.
    public new sealed record Data(RewardTrackData Track, int Index);

    public int Tier { get; private set; }

    protected override void Take(Data step)
    {
        Tier = step.Index;
        var reward = step.Track.GetRewards(Tier)?.FirstOrDefault() ?? default;
        bool isClaimed = step.Track.GetIsClaimed(Tier);
        picture.SetData(reward.GetHeapImage());
        amountLabel.Text = reward.IsCurrency() ? TextFormat.ToCurrencyLabel(reward) : TextFormat.CurrencyFormat(reward.c);
        countLabel.Text = TextFormat.CurrencyFormat(step.Track.GetRequired(Tier));
        amountLabel.SetActive(reward.c > 1);
        claimedMark.ActiveSelf = isClaimed;
        amount.ActiveSelf = reward.c > 1 || isClaimed;
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
