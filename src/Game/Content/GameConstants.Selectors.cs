namespace Hollyrest;

public static partial class GameConstants
{
    /// Keys of tabs, with the texts and the analytics names that belong to them.
    public static class Selectors
    {
        public static readonly IReadOnlyDictionary<string, string> DisplayStrings = new Dictionary<string, string>
        {
            ["Inbox"] = "ProfileTabs_Inbox",
            ["FreeUse"] = "Common_Free",
            ["MyFriends"] = "Leaderboards_MyFriends",
            ["Friends"] = "Friends_FriendsPlural",
            ["TopDesigns"] = "Leaderboards_Title",
            ["feed"] = "Footer_Gardens",
            ["nursery"] = "Footer_Nursery",
            ["voting"] = "Footer_Vote",
            ["achievements"] = "Footer_Awards",
            ["profile"] = "Footer_Me",
        };

        public static List<string> EntryDetails => ["Items", "Highlights"];
        public static List<string> Design => ["All", "Owned", "Shop"];
        public static List<string> Nursery => ["MyNursery", "AllItems"];
        public static List<string> NurseryAllItems => ["New", "Owned", "Shop"];
        public static List<string> ProfileMe => ["Designs", "Inbox"];
        public static List<string> ProfileYou => ["Designs", "Club"];

        public static readonly IReadOnlyDictionary<string, string> AnalyticsStrings = new Dictionary<string, string>();
    }
}
