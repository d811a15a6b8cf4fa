namespace Hollyrest;

/// Label on the player's own portrait while there is no profile picture: "me", or an invitation to add a photo.
public class UserProfilePictureOverlay : Layout
{
    readonly Label overlay = null!;
    readonly SceneObject overlayBackground = null!;

    ProfileData? profile;

    /// Whether a tap on the portrait lets the player add a photo.
    public bool CanAddPhoto { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref profile);
    }

    public override void Refresh()
    {
        base.Refresh();
        bool isMissing = !NUFManager.ProfileOpenInboxTab && profile is { UserId: not 0 } && profile.UserId == GlobalData.UserId
            && string.IsNullOrEmpty(profile.Image) && Engine.Get<UploadPhotoManager>()?.NewProfileImage is null;
        overlayBackground.ActiveSelf = isMissing;
        overlay.Text = !isMissing ? "" : (CanAddPhoto ? StringConstants.ProfilePicture.AddPhoto : StringConstants.ProfilePicture.Me).ToUpper(TextFormat.GetCurrentCulture());
    }
}
