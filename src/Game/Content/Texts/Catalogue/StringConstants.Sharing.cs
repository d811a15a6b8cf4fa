namespace Hollyrest;

public static partial class StringConstants
{
    public static class Sharing
    {
        public static string ShareDesign => Loc.Get("Share_Design");
        public static string LinkToApp => Loc.Get("Sharing_LinkToApp");
        public static string DesignedInHollyrest => Loc.Get("Sharing_DesignedInHollyrest");
        public static string FiveStars => Loc.Get("Sharing_FiveStars");
        public static string IDesignedInHollyrest => Loc.Get("Sharing_IDesignedInHollyrest");
        public static string IDesignedInHollyrestFiveStars => Loc.Get("Sharing_IDesignedInHollyrestFiveStars");
        public static string TheyDesignedInHollyrest => Loc.Get("Sharing_TheyDesignedInHollyrest");
        public static string TheyDesignedInHollyrestFiveStars => Loc.Get("Sharing_TheyDesignedInHollyrestFiveStars");
        public static string InRegionOf => Loc.Get("InRegionOf");
        public static string PlantedWhereNeededMost => Loc.Get("PlantedWhereNeededMost");
        public static string ComePlayWithMe => Loc.Get("Sharing_ComePlayWithMe");
        public static string TextCopied => Loc.Get("Sharing_TextCopied");
        public static string PictureSaved => Loc.Get("Sharing_PictureSaved");
        public static string PictureNotLoaded => Loc.Get("Sharing_PictureNotLoaded");
        public static string PictureNotSaved => Loc.Get("Sharing_PictureNotSaved");
        public static string ComePlayWithUs => Loc.Get("Sharing_ComePlayWithUs");
    }
}
