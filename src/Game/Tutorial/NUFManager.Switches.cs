namespace Hollyrest;

// Switches that flows set and screens query. Most of them apply only while a flow is active.
public partial class NUFManager
{
    /// Number of entered challenges from which on the item picker starts with owned items.
    const int DefaultMinChallengesForOwnedTab = 6;

    int minChallengesForOwnedTab = DefaultMinChallengesForOwnedTab, inboxBadgeOverride = -1;

    bool enableFreeItems, disableEntryDataLoad, disableRemoveItems, disableFilterBar, disableSelfFilterFlagLogic;
    bool challengeLayoutDisableClose, disableChallengeFeedRefresh, disableEnterChallenges;
    bool profileOpenInboxTab, disableProfileRefresh, inboxFetchEnabled;

    // ---- set by flows ----

    public void EnableFreeItems(bool enable) => enableFreeItems = enable;
    public void DisableEntryDataLoading(bool disable) => disableEntryDataLoad = disable;
    public void DisableRemoveItems(bool disable) => disableRemoveItems = disable;
    public void SetProfileOpenInbox(bool openInbox) => profileOpenInboxTab = openInbox;
    public void DisableFilterBar(bool disableFilterBar) => this.disableFilterBar = disableFilterBar;
    public void DisableSelfFilterFlagLogic(bool disable) => disableSelfFilterFlagLogic = disable;
    public void DisableChallengeLayoutClose(bool disableCloseButton) => challengeLayoutDisableClose = disableCloseButton;
    public void DisableProfileRefresh(bool disable) => disableProfileRefresh = disable;
    public void DisableChallengeFeedRefresh(bool disable) => disableChallengeFeedRefresh = disable;
    public void SetDisableEnterChallenges(bool disable) => disableEnterChallenges = disable;

    /// A negative value restores the actual number.
    public void SetProfileOverrideBadge(int overrideBadgeValue) => inboxBadgeOverride = overrideBadgeValue;

    // ---- asked by screens ----

    static bool During(Func<NUFManager, bool> isSet) => IsNUFFlowActive && isSet(Instance!);

    public static bool IsFreeItemsEnabled => Instance is { enableFreeItems: true };
    public static bool DisableOwnedSelectorDefault => IsFreeItemsEnabled || InNUFChallenge && ChallengeUtils.EnteredCount < Instance!.minChallengesForOwnedTab;
    public static bool IsDesignLoadingDisabled => During(static one => one.disableEntryDataLoad);
    public static bool IsRemoveItemDisabled => During(static one => one.disableRemoveItems);
    public static bool ProfileOpenInboxTab => During(static one => one.profileOpenInboxTab);
    public static bool IsFilterBarDisabled => During(static one => one.disableFilterBar);
    public static bool IsChallengeLayoutCloseDisabled => During(static one => one.challengeLayoutDisableClose);
    public static bool IsProfileRefreshDisabled => During(static one => one.disableProfileRefresh);
    public static bool IsChallengeFeedRefreshDisabled => During(static one => one.disableChallengeFeedRefresh);
    public static bool DisableEnterChallenges => During(static one => one.disableEnterChallenges);

    /// The store is closed during the flows of the first three gardens.
    public static bool IsPremiumStoreDisabled => During(static _ => ChallengeUtils.EnteredCount < 3);
    public static bool ShouldOverrideInboxBadge => InboxBadgeOverrideValue >= 0;
    public static int InboxBadgeOverrideValue => Instance?.inboxBadgeOverride ?? -1;

    public static bool InboxFetchEnabled
    {
        get => DisableNUF || Instance is { inboxFetchEnabled: true };
        set { if (Instance is { } manager) manager.inboxFetchEnabled = value; }
    }

    // ---- the hardware's back button ----

    bool isBackButtonHandlerRegistered;
    int backButtonDisableLevel;

    /// Enabling the back key needs at least the priority with which it was disabled.
    public void DisableHardwareBack(bool disableHardwareBack, int priorityLevel)
    {
        if (priorityLevel < backButtonDisableLevel || !disableHardwareBack && !isBackButtonHandlerRegistered) return;
        backButtonDisableLevel = disableHardwareBack ? priorityLevel : 0;
        isBackButtonHandlerRegistered = disableHardwareBack;
        if (CanvasManager.Instance is { } canvas) canvas.DisableHardwareBack = disableHardwareBack;
    }
}
