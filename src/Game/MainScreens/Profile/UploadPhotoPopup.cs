namespace Hollyrest;

/// The player's picture: from his own ones, from Facebook, or none.
public class UploadPhotoPopup : Panel
{
    readonly Label text = null!;
    readonly UserProfileGroup face = null!;
    readonly Button facebookSignInButton = null!, removeImage = null!;
    readonly Toggle facebookImageToggle = null!;
    readonly SceneObject facebookImage = null!;

    static UploadPhotoManager? Photos => Engine.Get<UploadPhotoManager>();

    public override void OnCreate() => this.Listen(UIEvent.OnProfileImageChanged, SetDirty);

    public override void SetData(object? data)
    {
        base.SetData(data);
        UpdateImage();
    }

    public override void Refresh()
    {
        base.Refresh();
        bool hasImage = Photos?.HasImage == true;
        text.Text = hasImage ? StringConstants.UploadPhotoPopup.EditTitle : StringConstants.UploadPhotoPopup.UploadTitle;
        face.SetData(GlobalData.UserData?.Profile);
        removeImage.SetActive(hasImage);
        facebookSignInButton.SetActive(SSOUtilities.Facebook is { IsConnected: false });
        facebookImage.ActiveSelf = SSOUtilities.Facebook is { IsConnected: true };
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
        if (Photos is { } photos) await (facebookImageToggle.IsOn ? photos.SetToFacebookImage() : photos.SetToPreviousImage());
        UpdateImage();
    }

    /// It shows what the server knows, also after a change that failed.
    async void UpdateImage()
    {
        bool isFromFacebook = await UploadPhotoManager.GetUsingFacebookImage();
        if (this.Exists()) facebookImageToggle.IsOn = isFromFacebook;
    }

    public void RemoveImage() => Photos?.RemoveImage();
}
