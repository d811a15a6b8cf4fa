namespace Hollyrest;

/// Shows or hides an option in the popup for the profile picture, depending on the popup's state.
public class UploadPhotoItemStateAnimation : LayoutItemStateAnimation<UploadPhotoPopup.State>;
