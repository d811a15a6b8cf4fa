namespace Hollyrest;

/// Which waiting popup opens first: the one with the lowest number.
public static class PopupPriority
{
    public static int GetPopupPriority(string name) => name switch
    {
        "LoginRewardPopup" => 10,
        "NurtureSeedPackBoxPopup" => 20,
        "FriendRequestAcceptedPopup" => 30,
        "ClubsPlayersHelpedPopup" => 40,
        _ => int.MaxValue,
    };
}
