namespace Hollyrest;

public static partial class GameConstants
{
    /// Tabs are known by keys; their texts and their names in the analytics follow from these.
    public static class Selectors
    {
        public static readonly IReadOnlyDictionary<string, string> DisplayStrings = new Dictionary<string, string>
        {
            ["Inbox"] = "ProfileTabs_Inbox",
            ["FreeUse"] = "Common_Free",
            ["MyFriends"] = "Leaderboards_MyFriends",
            ["Friends"] = "Friends_FriendsPlural",
            ["TopDesigns"] = "Leaderboards_Title",
        };

        public static readonly IReadOnlyDictionary<string, string> AnalyticsStrings = new Dictionary<string, string>();
    }
}
