namespace Hollyrest;

/// The player's picture: from his own ones, from Facebook, or none.
public class UploadPhotoPopup : Panel
{
    /// Whether there is a picture to edit, and a Facebook account that has one, too, or that still brings something.
    public enum State { UploadPhoto, UploadPhotoSignedIn, EditPhoto, EditPhotoSignedIn, EditPhotoNoReward, UploadPhotoNoReward }

    const double SecondsBetweenQuestions = 2;

    readonly Label text = null!, rewardLabel = null!;
    readonly UserProfileGroup face = null!;
    readonly Toggle facebookImageToggle = null!;
    readonly ImageLoader facebookPicture = null!;

    /// Not while the player shows the one from Facebook.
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

    /// Whoever signs in there brings his picture along.
    public async void SetImageOnFacebookSignIn()
    {
        if (Photos is { } photos && await photos.SetImageOnFacebookSignIn()) OnClosePressed();
    }

    /// From the player's own picture to that of Facebook, or back.
    public async void OnUseFacebookTogglePressed()
    {
        bool isFacebookWished = facebookImageToggle.IsOn;
        if (Photos is not { CanClick: true } photos)
        {
            facebookImageToggle.IsOn = !isFacebookWished;
            return;
        }
        await (isFacebookWished ? photos.SetToFacebookImage() : photos.SetToPreviousImage());
        // He may only just have signed in there.
        if (isFacebookWished) ShowFacebookPicture();
        UpdateImage();
    }

    /// It shows what the server knows, also after a change that failed. Until there is an answer, everything stays as it is.
    async void UpdateImage()
    {
        bool? isFromFacebook = await UploadPhotoManager.GetUsingFacebookImage();
        while (isFromFacebook is null)
        {
            await Wait.RealSeconds(SecondsBetweenQuestions);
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
