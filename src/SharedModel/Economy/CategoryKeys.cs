namespace Kinloft.Common;

public static class CategoryKeys
{
    public const string IAPCurrency = "IAPCurrency";
    public const string Coins = "Coins";
    public const string PowerUps = "PowerUps";
    public const string Advertisements = "Advertisements";
    public const string Achievements = "Achievements";
    public const string MachineUnlocks = "MachineUnlocks";
    public const string MachineUnlockKeys = "MachineUnlockKeys";
    public const string Tournaments = "Tournaments";
    public const string Energy = "Energy";
    public const string Themes = "Themes";
    public const string Scratchers = "Scratchers";
    public const string EventCurrency = "EventCurrency";
    public const string VanityFrames = "VanityFrames";
    public const string GachaTokens = "GachaTokens";
    public const string PiggyBank = "PiggyBank";
    public const string CollectionsItemPacks = "CollectionsItemPacks";
    public const string GoalClimbObjectivePoints = "GoalClimbObjectivePoints";
    public const string CollectionsItems = "CollectionsItems";
}
