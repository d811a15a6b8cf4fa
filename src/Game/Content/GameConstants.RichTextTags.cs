namespace Hollyrest;

public static partial class GameConstants
{
    /// Tags for `TextFormat.AddRichTags` that size and align icons beside text, by the place where they appear.
    public static class RichTextTags
    {
        public static readonly OrderedDictionary<string, object> CurrencyIconTags = new() { ["voffset"] = 3, ["cspace"] = 0, ["size"] = 18 };
        public static readonly OrderedDictionary<string, object> DiamondConversionTags = new() { ["voffset"] = 2, ["cspace"] = 0, ["size"] = 25 };
        public static readonly OrderedDictionary<string, object> ExpIconProgressionPopup = new() { ["voffset"] = 2, ["size"] = 18 };
        public static readonly OrderedDictionary<string, object> ExpIconProgressionTier = new() { ["voffset"] = 3, ["size"] = 28 };
        public static readonly OrderedDictionary<string, object> LevelUpPopupInfo = new() { ["size"] = 28, ["voffset"] = 5 };
        public static readonly OrderedDictionary<string, object> VotingPopupRewards = new() { ["size"] = 30, ["voffset"] = 4, ["color"] = "#FFFFFF" };
        public static readonly OrderedDictionary<string, object> SignInRewardIcon = new() { ["size"] = 25, ["color"] = "#FFFFFF" };
        public static readonly OrderedDictionary<string, object> ProfileIconSize = new() { ["size"] = 28 };
        public static readonly OrderedDictionary<string, object> HyperText = new() { ["color"] = "#4F80E0", ["u"] = true };
        public static readonly OrderedDictionary<string, object> InviteFriendsButton = new() { ["size"] = 22, ["voffset"] = 4 };
    }
}
