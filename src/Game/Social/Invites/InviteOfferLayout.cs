namespace Hollyrest;

/// Leads to friends, and those who haven't signed in to that first.
public class InviteOfferLayout : Layout
{
    public void OnButtonPressed()
    {
        if (FriendsManager.IsFacebookConnected) FriendsManager.OpenSearchPopup(true);
        else OpenSignIn();
    }

    public static void OpenSignIn() => CanvasManager.Instance?.OpenPopup<SignInPopup>(new SignInPopupData
    {
        FromNuf = Engine.Get<AchievementsManager>()?.FacebookRewarded == false,
    });
}
