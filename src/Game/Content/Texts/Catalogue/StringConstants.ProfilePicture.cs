namespace Hollyrest;

public static partial class StringConstants
{
    public static class ProfilePicture
    {
        public static string AddPhoto => Loc.Get("ProfilePicture_AddPhoto");
        public static string Me => Loc.Get("ProfilePicture_Me");
    }
}
