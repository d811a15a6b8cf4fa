namespace Hollyrest;

/// Lets the player change his picture, and shows the new one before the server has sent it back.
public class UploadPhotoManager : Component
{
    /// False while the picture is being replaced by the one from Facebook, restored to the previous one, or removed.
    public bool CanClick { get; set; } = true;

    /// Picture that was set since the game started. Null if there is none, or if it was removed.
    public Picture? NewProfileImage
    {
        get;
        set => (field, HasRecentlyChangedProfileImage) = (value, true);
    }

    public bool HasRecentlyChangedProfileImage { get; private set; }

    static UserManager? User => Engine.Get<UserManager>();

    public bool HasImage => HasRecentlyChangedProfileImage ? NewProfileImage is not null : !string.IsNullOrEmpty(GlobalData.UserData?.Profile?.Image);

    public override void OnCreate()
    {
        this.Listen(GameEvent.OnPhotoPermissionsDenied, RequestPermissionAgain);
        DebugMenu.AddButton("User/Picture", () => _ = SetImageFromGallery());
    }

    /// Asks for access to the pictures again after a refusal. Once it is granted, the player can choose one.
    async void RequestPermissionAgain()
    {
        if (!await ImageUtils.RequestGalleryPermission(isAgain: true)) return;
        if (CanvasManager.Instance?.GetOpenPopupOfType<UploadPhotoPopup>() is { } popup) popup.ChooseFromGallery();
        else await SetImageFromGallery();
    }

    /// Returns whether the picture was changed. Other changes aren't blocked meanwhile.
    public async Task<bool> SetImageFromGallery() => CanClick && User is { } user && await user.ChangeImageFromGallery() is not null;

    /// Signs in to Facebook, which also sets the picture from there.
    public Task<bool> SetImageOnFacebookSignIn() =>
        RunExclusively(static async () => SSOUtilities.Facebook is { } facebook && await IncentiveRewardsUtils.SignInForReward(facebook));

    public Task SetToFacebookImage() => RunExclusively(static async () =>
    {
        var facebook = SSOUtilities.Facebook;
        bool isThere = facebook is not null && await facebook.SetProfilePhotoToFacebookPhoto();
        if (!isThere && facebook is not { HasDeclined: true }) CanvasManager.Instance?.Message(StringConstants.SSO.AnErrorOcurredPleaseTryAgain);
        return isThere;
    });

    /// Returns whether the player uses the picture from Facebook, or null if the request failed.
    public static Task<bool?> GetUsingFacebookImage() =>
        SSOUtilities.Facebook?.IsConnected == true ? UserManager.IsPictureFromFacebook() : Task.FromResult<bool?>(false);

    public Task SetToPreviousImage() => RunExclusively(static async () =>
    {
        if (User is { } user) await user.TryToSetToPreviousProfilePicture();
        return true;
    });

    async Task<bool> RunExclusively(Func<Task<bool>> change)
    {
        if (!CanClick) return false;
        CanClick = false;
        try { return await change(); }
        finally { CanClick = true; }
    }

    public void RemoveImage()
    {
        if (!CanClick) return;
        CanvasManager.Instance?.OpenPopup<RemoveConfirmationPopup>(new GenericConfirmationPopup.Data
        {
            Title = StringConstants.RemoveProfilePictureConfirmation.Title,
            Details = StringConstants.RemoveProfilePictureConfirmation.Details,
            AcceptButton = StringConstants.RemoveProfilePictureConfirmation.AcceptButton,
            OnAccept = OnAcceptRemoveImage,
        });
    }

    public void OnAcceptRemoveImage() => _ = RunExclusively(static async () =>
    {
        if (User is { } user) await user.RemoveProfilePicture();
        return true;
    });
}
