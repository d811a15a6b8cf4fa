namespace Verrow.Common.Constants;

/// Default settings of the tutorial, the new-user flow (NUF).
public static class ConstNuf
{
    /// Number of gardens at the start of the tutorial in which players can use items that they don't own.
    public const int GardensWithFreeItems = 3;

    /// The challenge of each step, and the item collections open at each level.
    public static IReadOnlyDictionary<string, object> DefaultNufChallengesIds { get; } = new Dictionary<string, object>
    {
        ["NUFChallenges"] = new Dictionary<string, string>
        {
            ["NUF1"] = "1032",
            ["NUF2"] = "1033",
            ["NUF3"] = "1383",
            ["NUF4"] = "1035",
            ["NUF5"] = "1382",
            ["NUF6"] = "1040",
            ["NUF7"] = "1041",
            ["NUF8"] = "1043",
            ["NUF9"] = "1042",
        }.AsReadOnly(),
        ["ItemCollections"] = new Dictionary<string, IReadOnlyList<int>>
        {
            ["Level1"] = [1005],
            ["Level2"] = [1005, 1006],
            ["Level3"] = [1006, 1005, 1004],
            ["Level4"] = [1006, 1005, 1004, 1003, 1002],
        }.AsReadOnly(),
    }.AsReadOnly();

    /// Hours from entering each step's challenge to its results.
    public static IReadOnlyDictionary<string, int> DefaultTimeToSendNufResults { get; } = new Dictionary<string, int>
    {
        ["NUF1"] = 0,
        ["NUF2"] = 0,
        ["NUF3"] = 2,
        ["NUF4"] = 6,
        ["NUF5"] = 8,
        ["NUF6"] = 12,
        ["NUF7"] = 18,
        ["NUF8"] = 24,
        ["NUF9"] = 30,
    }.AsReadOnly();
}
