namespace Hollyrest;

/// Thanks the player for what friends have put into their gardens.
public class FriendsHelpedPopup : Panel
{
    readonly Label membersLabel = null!, experienceLabel = null!;
    readonly FreeUseProfileIcon freeUseProfileIcon = null!;
    readonly Button claimButton = null!;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is FriendsHelpedData helped)
        {
            int count = helped.UserProfiles?.Count ?? 0;
            string friends = $"<b>{TextFormat.CurrencyFormat(count)} {(count < 2 ? StringConstants.Friends.FriendSingular : StringConstants.Friends.FriendPlural)}</b>";
            membersLabel.Text = string.Format(StringConstants.Friends.PlayerHelpedMembers, friends);
            experienceLabel.Text = TextFormat.CurrencyFormatLong(helped.Experience);
            freeUseProfileIcon.SetData(helped.UserProfiles);
        }
        EventManager.Invoke(AnalyticsEvent.OnPlayersHelpedPopupOpen);
    }

    /// The experience is the player's already: it flies to the level that it belongs to, whichever way he leaves.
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
