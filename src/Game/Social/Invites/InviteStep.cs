namespace Hollyrest;

/// What so many friends bring. The more there is, the larger the heap.
public class InviteStep : Layout<InviteStep.Data>
{
    readonly ImageLoader picture = null!;
    readonly Label amountLabel = null!, countLabel = null!;
    readonly SceneObject claimedMark = null!;
    readonly Box amount = null!;

    /// Falls on what can be claimed.
    readonly SceneObject light = null!;

    /// Of the track, and the step in it.
    public new sealed record Data(RewardTrackData Track, int Index);

    public int Tier { get; private set; }

    protected override void Take(Data step)
    {
        Tier = step.Index;
        var reward = step.Track.GetRewards(Tier)?.FirstOrDefault() ?? default;
        bool isClaimed = step.Track.GetIsClaimed(Tier), isWaiting = !isClaimed && step.Track.GetIsProgressAchieved(Tier);
        picture.SetData(reward.GetHeapImage());
        amountLabel.Text = reward.IsCurrency() ? TextFormat.ToCurrencyLabel(reward) : TextFormat.CurrencyFormat(reward.c);
        countLabel.Text = TextFormat.CurrencyFormat(step.Track.GetRequired(Tier));
        amountLabel.SetActive(reward.c > 1);
        claimedMark.ActiveSelf = isClaimed;
        amount.SetActive(reward.c > 1 || isClaimed);
        amount.Gradient = isWaiting ? Styles.Get<Gradient>("loudBloom") : Gradient.Parse("#FFFFFF #FFFFFF");
        amountLabel.Color = Styles.Get<Color>(isWaiting ? "white" : "ink");
        light.ActiveSelf = isWaiting;
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
