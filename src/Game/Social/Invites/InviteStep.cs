using Tollmere.Econ;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A step of the rewards for invitations: the number of friends that it requires, and the reward. Later steps show larger heaps of gems.
public class InviteStep : Layout<InviteStep.Data>
{
    const float ClaimedAlpha = 0.6f;
    const int SmallIconSize = 20, LargeIconSize = 24;

    readonly ImageLoader picture = null!, secondPicture = null!;
    readonly Label amountLabel = null!, countLabel = null!;
    readonly SceneObject claimedMark = null!;
    readonly Icon person = null!;
    readonly Box amount = null!, ground = null!;
    readonly CanvasGroup pictures = null!;

    readonly SceneObject light = null!;

    readonly Glow glow = null!;

    public new sealed record Data(RewardTrackData Track, int Index);

    public int Tier { get; private set; }

    protected override void Take(Data step)
    {
        Tier = step.Index;
        var rewards = step.Track.GetRewards(Tier) ?? [];
        bool isClaimed = step.Track.GetIsClaimed(Tier), isReached = isClaimed || step.Track.GetIsProgressAchieved(Tier), isWaiting = isReached && !isClaimed;
        var heaps = LineItemUtils.FindCurrency(Currency.Diamonds)?.Images ?? [];
        picture.SetData(heaps.Count > 0 ? heaps[Math.Min(Tier, heaps.Count - 1)].Path : null);
        secondPicture.SetActive(rewards.Count > 1);
        secondPicture.SetData(rewards.ElementAtOrDefault(1).GetHeapImage());
        amountLabel.Text = TextFormat.ToLabelWithIconAndCategory(rewards, isWaiting ? LargeIconSize : SmallIconSize, "+\n");
        countLabel.Text = TextFormat.CurrencyFormat(step.Track.GetRequired(Tier));
        amountLabel.SetActive(!isClaimed);
        claimedMark.ActiveSelf = isClaimed;
        amount.SetActive(amountLabel.Text.Length > 0 || isClaimed);
        amount.Gradient = isWaiting ? Styles.Get<Gradient>("loudBloom") : Gradient.Parse("#FFFFFF #FFFFFF");
        amountLabel.Color = Styles.Get<Color>(isWaiting ? "white" : "ink");
        light.ActiveSelf = isWaiting;
        glow.SetActive(!step.Track.IsCompleted);
        pictures.Alpha = isClaimed ? ClaimedAlpha : 1;
        ground.Gradient = new(isReached ? [Colors.RewardTrackGreenHighlight, Colors.RewardTrackGreenDarker] : [Colors.RewardTrackBlueHighlight, Colors.RewardTrackBlueDarker]);
        countLabel.Color = person.Color = Styles.Get<Color>(isReached ? "leafDark" : "ink");
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        secondPicture.Clear();
    }
}
