using Tollmere.Transactions;

namespace Hollyrest;

/// Changes to the player's profile that are animated when a challenge result is revealed.
public sealed class ProfileAnimationData
{
    // Profile before and after the result was claimed.
    public ProfileData? OldProfileData { get; set; }
    public ProfileData? NewProfileData { get; set; }

    public EntryResultData? ResultData { get; set; }
    public IReadOnlyList<LineItem> Rewards { get; set; } = [];

    public bool HasRewards => Rewards.Count > 0;
    public bool ContainsCurrency => Rewards.ContainsCurrency();
    public bool ContainsCoins => Rewards.Any(LineItemUtils.IsCoins);
    public bool ContainsDiamonds => Rewards.Any(LineItemUtils.IsDiamonds);
    public bool StarScoreChanged => OldProfileData is not null && NewProfileData is not null && OldProfileData.StarScore != NewProfileData.StarScore;
}
