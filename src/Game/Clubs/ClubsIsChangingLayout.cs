namespace Hollyrest;

/// For members while clubs are switched off: they can stay together as friends.
public class ClubsIsChangingLayout : Layout
{
    public void OnPressed() => FriendsManager.OpenFriendsAddFromClubsPopup();
}
