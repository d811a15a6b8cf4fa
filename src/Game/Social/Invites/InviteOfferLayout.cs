namespace Hollyrest;

/// Opens the friend search, or the sign-in if the player isn't connected with Facebook.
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
