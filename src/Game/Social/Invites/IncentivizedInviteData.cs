namespace Hollyrest;

/// How far the player's invitations have brought him, for the views that show it.
public sealed record IncentivizedInviteData
{
    /// Null when there is nothing to be had.
    public RewardTrackData? RewardTrackData { get; init; }

    /// From where the player invites.
    public string? UiContext { get; set; }
}
