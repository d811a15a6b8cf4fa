using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// What so many friends bring. From step to step the heap of gems is larger.
public class InviteStep : Layout<InviteStep.Data>
{
    readonly ImageLoader picture = null!, secondPicture = null!;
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
        var rewards = step.Track.GetRewards(Tier) ?? [];
        bool isClaimed = step.Track.GetIsClaimed(Tier), isWaiting = !isClaimed && step.Track.GetIsProgressAchieved(Tier);
        var heaps = LineItemUtils.FindCurrency(Currency.Diamonds)?.Images ?? [];
        picture.SetData(heaps.Count > 0 ? heaps[Math.Min(Tier, heaps.Count - 1)].Path : null);
        secondPicture.SetActive(rewards.Count > 1);
        secondPicture.SetData(rewards.ElementAtOrDefault(1).GetHeapImage());
        amountLabel.Text = string.Join("+", rewards.Where(static one => one.c > 1).Select(GetAmount));
        countLabel.Text = TextFormat.CurrencyFormat(step.Track.GetRequired(Tier));
        amountLabel.SetActive(!isClaimed);
        claimedMark.ActiveSelf = isClaimed;
        amount.SetActive(amountLabel.Text.Length > 0 || isClaimed);
        amount.Gradient = isWaiting ? Styles.Get<Gradient>("loudBloom") : Gradient.Parse("#FFFFFF #FFFFFF");
        amountLabel.Color = Styles.Get<Color>(isWaiting ? "white" : "ink");
        light.ActiveSelf = isWaiting;
    }

    static string GetAmount(LineItem reward) => reward.IsCurrency() ? TextFormat.ToCurrencyLabel(reward) : TextFormat.CurrencyFormat(reward.c);

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        secondPicture.Clear();
    }
}
