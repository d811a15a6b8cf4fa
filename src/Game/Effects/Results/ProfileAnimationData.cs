using Tollmere.Transactions;

namespace Hollyrest;

/// What a result has changed for the player, to be shown to him.
public sealed class ProfileAnimationData
{
    // Before he claimed it, and after.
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
