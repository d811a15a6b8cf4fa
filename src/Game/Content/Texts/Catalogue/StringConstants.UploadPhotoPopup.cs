namespace Hollyrest;

public static partial class StringConstants
{
    public static class UploadPhotoPopup
    {
        public static string UploadTitle => Loc.Get("UploadPhotoPopup_UploadTitle");
        public static string EditTitle => Loc.Get("UploadPhotoPopup_EditTitle");
        public static string NoPictures => Loc.Get("UploadPhotoPopup_NoPictures");
    }
}
