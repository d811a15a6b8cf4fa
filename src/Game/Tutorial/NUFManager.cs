namespace Hollyrest;

/// The tutorial, which leads a new player through the first gardens. There is none yet: it counts as switched off and complete.
public partial class NUFManager : Component
{
    const string HasStarted = "hasStartedNUFAnalytics";

    readonly ReadWriteServerData flags = new("nuf_persistentkeys");

    bool isFirstSession;

    public static bool IsFirstSession => Engine.Get<NUFManager>() is { isFirstSession: true };

    public override void OnCreate()
    {
        isFirstSession = !flags.GetFlag(HasStarted, false);
        if (isFirstSession) flags.SaveFlag(HasStarted, true);
    }

    // ---- what the player has seen and done ----

    public static T GetFlag<T>(string s, T fallback) => Engine.Get<NUFManager>() is { } manager ? manager.flags.GetFlag(s, fallback) : fallback;
    public static void SaveFlag<T>(string s, T value) => Engine.Get<NUFManager>()?.flags.SaveFlag(s, value);

    public static bool DisableNUF { get; private set; } = true;
    public static bool NUFComplete => true;
    public static bool FinishedNUFOnRails => true;
    public static bool HasVotedOnce => true;
    public static bool HasDisplayedMaxPreviewTooltip => true;
    public static bool HasDisplayedRequirementTooltip => true;
    public static bool HasPlacedRequiredItem => true;
    public static bool HasTriggeredMissingOptional => true;

    // ---- whether it leads the player now ----

    /// True when the tutorial takes the first screen.
    public static bool StartGame() => false;

    public static bool IsNUFChallenge(int challengeID) => false;
    public static bool InNUFChallenge => false;

    // ---- what it changes on the screens meanwhile ----

    public static bool IsFreeItemsEnabled => false;
    public static bool DisableOwnedSelectorDefault => false;
    public static bool IsDesignLoadingDisabled => false;
    public static bool IsRemoveItemDisabled => false;
    public static bool ProfileOpenInboxTab => false;
    public static bool IsFilterBarDisabled => false;
    public static bool IsChallengeLayoutCloseDisabled => false;
    public static bool IsProfileRefreshDisabled => false;
    public static bool IsChallengeFeedRefreshDisabled => false;
    public static bool DisableEnterChallenges => false;
    public static bool IsPremiumStoreDisabled => false;
    public static bool ShouldOverrideInboxBadge => false;
    public static int InboxBadgeOverrideValue => -1;
    public static bool InboxFetchEnabled => true;
}
