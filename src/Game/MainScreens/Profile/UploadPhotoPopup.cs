namespace Hollyrest;

/// Lets the player choose a profile picture from the device or from Facebook, or remove it.
public class UploadPhotoPopup : Panel
{
    /// Edit or Upload: whether the player has a picture. SignedIn: Facebook is linked. NoReward: it isn't, and linking it earns nothing.
    public enum State { UploadPhoto, UploadPhotoSignedIn, EditPhoto, EditPhotoSignedIn, EditPhotoNoReward, UploadPhotoNoReward }

    const double RetryDelay = 2;

    readonly Label text = null!, rewardLabel = null!;
    readonly UserProfileGroup face = null!;
    readonly Toggle facebookImageToggle = null!;
    readonly ImageLoader facebookPicture = null!;

    /// Option to remove the picture, which is hidden while the one from Facebook is used.
    readonly UploadPhotoItemStateAnimation removeChoice = null!;
    State? shown;

    static UploadPhotoManager? Photos => Engine.Get<UploadPhotoManager>();

    public override void OnCreate() => this.Listen(UIEvent.OnProfileImageChanged, SetDirty);

    public override void SetData(object? data)
    {
        base.SetData(data);
        Photos?.CanClick = true;
        UpdateImage();
        ShowFacebookPicture();
    }

    public override void Refresh()
    {
        base.Refresh();
        bool hasImage = Photos?.HasImage == true;
        text.Text = hasImage ? StringConstants.UploadPhotoPopup.EditTitle : StringConstants.UploadPhotoPopup.UploadTitle;
        face.SetData(GlobalData.UserData?.Profile);
        rewardLabel.Text = TextFormat.GetSignInRewardsDescription(FriendsUtils.GetSyncReward(GameConstants.Configs.ConnectReward));
        bool hasReward = rewardLabel.Text.Length > 0 && Engine.Get<AchievementsManager>()?.FacebookRewarded == false;
        var state = FriendsManager.IsFacebookConnected ? hasImage ? State.EditPhotoSignedIn : State.UploadPhotoSignedIn
            : hasReward ? hasImage ? State.EditPhoto : State.UploadPhoto
            : hasImage ? State.EditPhotoNoReward : State.UploadPhotoNoReward;
        if (state == shown) return;
        foreach (var item in Object.AllBelow<UploadPhotoItemStateAnimation>(inactive: true))
        {
            if (shown is null) item.SetActiveImmediate(false);
            item.Play(state);
        }
        shown = state;
    }

    public override void Clear()
    {
        base.Clear();
        facebookPicture.Clear();
        shown = null;
    }

    public async void ChooseFromGallery()
    {
        if (Photos is { } photos && await photos.SetImageFromGallery()) OnClosePressed();
    }

    /// Signing in to Facebook sets the picture from there, too.
    public async void SetImageOnFacebookSignIn()
    {
        if (Photos is { } photos && await photos.SetImageOnFacebookSignIn()) OnClosePressed();
    }

    public async void OnUseFacebookTogglePressed()
    {
        bool isFacebookWished = facebookImageToggle.IsOn;
        if (Photos is not { CanClick: true } photos)
        {
            facebookImageToggle.IsOn = !isFacebookWished;
            return;
        }
        await (isFacebookWished ? photos.SetToFacebookImage() : photos.SetToPreviousImage());
        // The player may have signed in to Facebook only during this change.
        if (isFacebookWished) ShowFacebookPicture();
        UpdateImage();
    }

    /// Sets the switch to what the server reports, also after a failed change. The request is retried while the popup is open.
    async void UpdateImage()
    {
        bool? isFromFacebook = await UploadPhotoManager.GetUsingFacebookImage();
        while (isFromFacebook is null)
        {
            await Wait.RealSeconds(RetryDelay);
            if (!IsActiveAndEnabled) return;
            isFromFacebook = await UploadPhotoManager.GetUsingFacebookImage();
        }
        if (!this.Exists()) return;
        facebookImageToggle.IsOn = isFromFacebook.Value;
        bool canRemove = Photos?.HasImage == true && !isFromFacebook.Value;
        if (FriendsManager.IsFacebookConnected && removeChoice.Object.ActiveSelf != canRemove) removeChoice.SetActive(canRemove);
    }

    async void ShowFacebookPicture()
    {
        if (SSOUtilities.Facebook is not { IsConnected: true } facebook) return;
        string picture = await facebook.GetFacebookProfilePicture();
        if (this.Exists()) facebookPicture.SetData(picture);
    }

    public void RemoveImage() => Photos?.RemoveImage();
}
