namespace Hollyrest;

/// The player's progress in the reward track for invitations, for the views that show it.
public sealed record IncentivizedInviteData
{
    /// Null if there are no rewards for invitations.
    public RewardTrackData? RewardTrackData { get; init; }

    /// Key of the place in the UI from which the player invites. It selects the text and reward of the invitation.
    public string? UiContext { get; set; }
}
