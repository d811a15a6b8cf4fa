namespace Hollyrest;

/// Thanks the player for what members of his club have put into their gardens.
public class ClubsPlayersHelpedPopup : Panel
{
    readonly Label membersLabel = null!, experienceLabel = null!;
    readonly FreeUseProfileIcon freeUseProfileIcon = null!;
    readonly Button claimButton = null!;
    readonly Corolla emblem = null!;

    FriendsHelpedData? helped;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref helped)) return;
        int count = helped.UserProfiles?.Count ?? 0;
        membersLabel.Text = string.Format(StringConstants.Clubs.PlayerHelpedMembers, $"<b>{TextFormat.CurrencyFormat(count)}</b>", count < 2 ? StringConstants.Clubs.MemberSingular : StringConstants.Clubs.MembersPlural);
        experienceLabel.Text = TextFormat.CurrencyFormatLong(helped.Experience);
        freeUseProfileIcon.SetData(helped.UserProfiles);
        emblem.Seed = ClubsManager.MyClubId ?? "";
    }

    /// The experience is the player's already, whichever way he leaves.
    public override void OnClosePressed()
    {
        FriendsManager.ClaimPlayersHelpedReward(claimButton.Object.Position);
        base.OnClosePressed();
    }

    public override void Clear()
    {
        base.Clear();
        freeUseProfileIcon.Clear();
    }
}
