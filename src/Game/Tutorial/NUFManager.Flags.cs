namespace Hollyrest;

// What the player has seen and done. The server hears of it.
public partial class NUFManager
{
    const string HasStarted = "hasStartedNUFAnalytics";

    readonly ReadWriteServerData flags = new("nuf_persistentkeys");

    public static T GetFlag<T>(string s, T fallback) => Instance is { } manager ? manager.flags.GetFlag(s, fallback) : fallback;
    public static void SaveFlag<T>(string s, T value) => Instance?.flags.SaveFlag(s, value);

    /// Without a tutorial there is nothing left to learn.
    static bool Has(string flag) => DisableNUF || GetFlag(flag, false);

    public static bool NUFComplete => Has("allNUFChallengesComplete");
    public static bool FinishedNUFOnRails => Has("finishedNUFOnRails");
    public static bool HasVotedOnce => Has("hasVotedOnce");
    public static bool HasDisplayedMaxPreviewTooltip => Has("maxPreviewTooltip");
    public static bool HasDisplayedRequirementTooltip => Has("requirementTooltip");
    public static bool HasPlacedRequiredItem => Has("firstRequirementPlaced");
    public static bool HasTriggeredMissingOptional => Has("NUFZeroOptionalLoss");
}
