using Tollmere.Transactions;
using Verrow.Common.GiftingWheel;

namespace Hollyrest;

/// The state of the player's prize wheel. The server draws all prizes when the wheel starts, and each spin reveals one more.
public sealed class SpinStatusData
{
    /// Empty when there is none.
    public string WheelId { get; set; } = "";

    public int SpinsRemaining { get; private set; }

    /// The prizes in the order of the spins, and the index of the petal on which each spin stops.
    public List<LineItem> Rewards { get; private set; } = [];
    public List<int> Petals { get; private set; } = [];

    /// Spins already made.
    public int SpinIndex { get; private set; }

    public DateTime LastSpunOn { get; private set; } = DateTime.UnixEpoch;

    /// User ids of the friends whose gifts have filled the bar.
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
