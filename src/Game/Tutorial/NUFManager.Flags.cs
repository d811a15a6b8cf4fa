namespace Hollyrest;

// Flags for what the player has seen and done. They are synchronised with the server.
public partial class NUFManager
{
    internal const string AllCompleteFlag = SaveKeys.NUFFlags.AllNUFChallengesComplete;
    const string HasStartedFlag = SaveKeys.NUFFlags.HasStartedNUFAnalytics, File = SaveKeys.NUFFlags.FileName;

    readonly ReadWriteServerData flags = new(File);

    public static T GetFlag<T>(string s, T fallback) => Instance is { } manager ? manager.flags.GetFlag(s, fallback) : fallback;
    public static void SaveFlag<T>(string s, T value) => Instance?.flags.SaveFlag(s, value);

    static bool Has(string flag) => GetFlag(flag, false);

    public static bool NUFComplete => Has(AllCompleteFlag);
    public static bool FinishedNUFOnRails => Has(SaveKeys.NUFFlags.FinishedNUFOnRails);
    public static bool HasVotedOnce => Has(SaveKeys.NUFFlags.HasVotedOnce);
    public static bool HasSeenPrices => Has(SaveKeys.NUFFlags.FirstPreviewTooltip);
    public static bool HasDisplayedMaxPreviewTooltip => Has(SaveKeys.NUFFlags.MaxPreviewTooltip);
    public static bool HasDisplayedRequirementTooltip => Has(SaveKeys.NUFFlags.RequirementTooltip);
    public static bool HasPlacedRequiredItem => Has(SaveKeys.NUFFlags.FirstRequirementPlaced);
    public static bool HasTriggeredMissingOptional => Has(SaveKeys.NUFFlags.NUFZeroOptionalLoss);

    /// Whether the tutorial is over: the player has completed it, or developers have disabled it. Some flows still start after its completion.
    public static bool IsOver => DisableNUF || NUFComplete;

    /// Whether the badge of the profile tab, or that of the store, counts. Each begins with the flow that introduces it.
    public static bool IsInboxBadgeEnabled => IsOver || Has(SaveKeys.NUFFlags.InboxBadgeEnabled) || Has(SaveKeys.NUFFlags.HasReadResult);
    /// <inheritdoc cref="IsInboxBadgeEnabled"/>
    public static bool IsStoreBadgeEnabled => IsOver || Has(SaveKeys.NUFFlags.StoreBadgeEnabled);

    void CheckNUFChallengeCompletion()
    {
        if (ChallengeProgression?.IsCompleted == true) SaveFlag(AllCompleteFlag, true);
    }

    // ---- for developers ----

    void SetAllNufFlagsComplete()
    {
        foreach (string name in nufflows.Keys.Append(AllCompleteFlag)) SaveFlag(name, true);
    }

    /// Clears the flags on the server as well, which would otherwise restore them at the next start.
    public static void DeleteNUFKeys()
    {
        foreach (string key in LocalStorage.GetFlags(File).Keys.ToArray()) SaveFlag(key, false);
    }
}
