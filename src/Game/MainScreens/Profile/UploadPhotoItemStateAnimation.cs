namespace Hollyrest;

/// Something that the popup for the player's picture offers in some of its states only.
public class UploadPhotoItemStateAnimation : LayoutItemStateAnimation<UploadPhotoPopup.State>;
