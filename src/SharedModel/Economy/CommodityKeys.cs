namespace Kinloft.Common;

public static class CommodityKeys
{
    public const string USD = "USD";
    public const string USP = "USP";
    public const string Coins = "Coins";
    public const string Stars = "Stars";
    public const string NoAds = "NoAds";
    public const string Energy = "Energy";
    public const string FreeTournaments = "FreeTournaments";
    public const string TournamentTokens = "TournamentToken";
    public const string UnknownScratcher = "UnknownScratcher";
    public const string UnknownWinningScratcher = "UnkwnWinnerScratcher";
    public const string EmptyScratcher = "EmptyScratcher";

    /// Prefix of every buff's key.
    public const string Buffs = "BF.";

    /// Prefix of every subscription's key.
    public const string Subscription = "Subscription.";

    public const string ClubPoints = "Club.Points";
    public const string OpenPiggyBank = "PB.Open";
    public const string Key = "Key";
    public const string SecretMachine = "SecretMachine";
    public const string GoalClimbObjectivePoints = "GoalClimbObjectivePoints";

    public static IReadOnlyList<string> All { get; } =
    [
        USD, USP, Coins, Stars, NoAds, Energy, FreeTournaments, TournamentTokens, UnknownScratcher, UnknownWinningScratcher,
        EmptyScratcher, Buffs, Subscription, ClubPoints, OpenPiggyBank, Key, SecretMachine, GoalClimbObjectivePoints,
    ];
}
