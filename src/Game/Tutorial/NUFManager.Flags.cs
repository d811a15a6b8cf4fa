namespace Hollyrest;

// What the player has seen and done. The server hears of it.
public partial class NUFManager
{
    internal const string AllComplete = SaveKeys.NUFFlags.AllNUFChallengesComplete;
    const string HasStarted = SaveKeys.NUFFlags.HasStartedNUFAnalytics, File = SaveKeys.NUFFlags.FileName;

    readonly ReadWriteServerData flags = new(File);

    public static T GetFlag<T>(string s, T fallback) => Instance is { } manager ? manager.flags.GetFlag(s, fallback) : fallback;
    public static void SaveFlag<T>(string s, T value) => Instance?.flags.SaveFlag(s, value);

    static bool Has(string flag) => GetFlag(flag, false);

    public static bool NUFComplete => Has(AllComplete);
    public static bool FinishedNUFOnRails => Has(SaveKeys.NUFFlags.FinishedNUFOnRails);
    public static bool HasVotedOnce => Has(SaveKeys.NUFFlags.HasVotedOnce);
    public static bool HasSeenPrices => Has(SaveKeys.NUFFlags.FirstPreviewTooltip);
    public static bool HasDisplayedMaxPreviewTooltip => Has(SaveKeys.NUFFlags.MaxPreviewTooltip);
    public static bool HasDisplayedRequirementTooltip => Has(SaveKeys.NUFFlags.RequirementTooltip);
    public static bool HasPlacedRequiredItem => Has(SaveKeys.NUFFlags.FirstRequirementPlaced);
    public static bool HasTriggeredMissingOptional => Has(SaveKeys.NUFFlags.NUFZeroOptionalLoss);

    /// No lesson comes any more: the player has had them all, or developers have switched them off.
    public static bool IsOver => DisableNUF || NUFComplete;

    /// The number on "Me" comes with the lesson on the first letter, and the purse's with the one on the first gift.
    public static bool CountsNews => IsOver || Has(SaveKeys.NUFFlags.InboxBadgeEnabled) || Has(SaveKeys.NUFFlags.HasReadResult);
    /// <inheritdoc cref="CountsNews"/>
    public static bool CountsOffers => IsOver || Has(SaveKeys.NUFFlags.StoreBadgeEnabled);

    void CheckNUFChallengeCompletion()
    {
        if (ChallengeProgression?.IsCompleted == true) SaveFlag(AllComplete, true);
    }

    // ---- for developers ----

    void SetAllNufFlagsComplete()
    {
        foreach (string name in nufflows.Keys.Append(AllComplete)) SaveFlag(name, true);
    }

    /// The server forgets them, too, or they would be back with the next start.
    public static void DeleteNUFKeys()
    {
        foreach (string key in LocalStorage.GetFlags(File).Keys.ToArray()) SaveFlag(key, false);
    }
}
