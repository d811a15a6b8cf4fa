namespace Hollyrest;

/// Thanks for what friends have borrowed.
public class FriendsHelpedPopup : HelpedPopup
{
    public override void SetData(object? data)
    {
        base.SetData(data);
        EventManager.Invoke(AnalyticsEvent.OnPlayersHelpedPopupOpen);
    }

    protected override string Amount => StringConstants.Friends.PlayerHelpedExperienceAmount;

    protected override string GetBorrowersText(int count)
    {
        string friends = count < 2 ? StringConstants.Friends.HelpedFriend : StringConstants.Friends.HelpedFriends;
        return string.Format(StringConstants.Friends.PlayerHelpedMembers, $"<b>{TextFormat.CurrencyFormat(count)} {friends}</b>");
    }
}
