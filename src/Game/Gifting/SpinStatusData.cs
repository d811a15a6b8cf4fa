using Tollmere.Transactions;
using Verrow.Common.GiftingWheel;

namespace Hollyrest;

/// The wheel that the player turns. All that it brings is certain from the start; each spin reveals one thing more.
public sealed class SpinStatusData
{
    /// Empty when there is none.
    public string WheelId { get; set; } = "";

    public int SpinsRemaining { get; private set; }

    /// In the order of the spins, and the petal of each.
    public List<LineItem> Rewards { get; private set; } = [];
    public List<int> Petals { get; private set; } = [];

    /// Spins already made.
    public int SpinIndex { get; private set; }

    public DateTime LastSpunOn { get; private set; } = DateTime.UnixEpoch;

    /// Whose gifts have filled the bar.
    public List<int> ContributorFriendsList { get; private set; } = [];

    public int TotalSpinCount => Rewards.Count;

    public SpinStatusData Set(GiftingWheelStatusResponse? status)
    {
        if (status is null) return this;
        (WheelId, SpinsRemaining, SpinIndex) = (status.WheelId ?? "", status.SpinsRemaining, status.CurrentSpinIndex);
        var results = status.WheelResults ?? [];
        Rewards = results.ConvertAll(static won => StoreUtilities.ToLineItem(won.SpinReward ?? new()));
        Petals = results.ConvertAll(static won => won.WheelIndex);
        LastSpunOn = status.LastSpunOnDate ?? DateTime.UnixEpoch;
        ContributorFriendsList = status.ContributorFriendsIds ?? [];
        return this;
    }

    public SpinStatusData Set(GiftingWheelSpinResponse spin)
    {
        (WheelId, SpinsRemaining, SpinIndex) = (spin.WheelId ?? WheelId, spin.SpinsRemaining, spin.CurrentSpinIndex);
        return this;
    }
}
