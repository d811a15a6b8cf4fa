namespace Hollyrest;

/// Shown to members while clubs are disabled. A button lets them add each other as friends.
public class ClubsIsChangingLayout : Layout
{
    public void OnPressed() => FriendsManager.OpenFriendsAddFromClubsPopup();
}
