namespace Hollyrest;

public static partial class StringConstants
{
    public static class BabySproutSharing
    {
        public static string Title => Loc.Get("YouFoundASproutPopup_Title");
        public static string Invite => Loc.Get("YouFoundASproutPopup_Invite");
        public static string TimeAlive => Loc.Get("YouFoundASproutPopup_TimeAlive");
        public static string YouWillReceive => Loc.Get("YouFoundASproutPopup_YouWillReceive");
        public static string YouReceive => Loc.Get("YouFoundASproutPopup_YouReceive");
        public static string AwardedDescription => Loc.Get("YouFoundASproutPopup_AwardedDescription");
        public static string WaterFilledTo => Loc.Get("YouFoundASproutPopup_WaterFilledTo");
        public static string InviteProgress => Loc.Get("YouFoundASproutPopup_InviteProgress");
        public static string Ignore => Loc.Get("YouFoundASproutPopup_Ignore");
        public static string SendSprout => Loc.Get("YouFoundASproutPopup_SendSprout");
        public static string GoBack => Loc.Get("YouFoundASproutPopup_GoBack");
        public static string YourFriendPlantedTitle => Loc.Get("YouFoundASproutPopup_YourFriendPlantedTitle");
        public static string Claim => StringConstants.Claim;
    }
}
