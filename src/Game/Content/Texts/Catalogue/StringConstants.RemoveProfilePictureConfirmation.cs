namespace Hollyrest;

public static partial class StringConstants
{
    public static class RemoveProfilePictureConfirmation
    {
        public static string Title => Loc.Get("RemoveProfilePictureConfirmation_Title");
        public static string Details => Loc.Get("RemoveProfilePictureConfirmation_Details");
        public static string AcceptButton => Loc.Get("RemoveProfilePictureConfirmation_AcceptButton");
    }
}
