namespace Hollyrest;

/// Base of actions that set a switch of NUFManager, which screens query. The end of the step doesn't reset the switch.
public abstract class NUFSwitch(Action<NUFManager, bool> set, bool fallback = true) : NUFAction(data =>
{
    if (NUFManager.Instance is { } manager) set(manager, data.GetParsed("value", fallback));
});

public sealed class NUFDisableChallengeLayoutBack() : NUFSwitch(static (manager, value) => manager.DisableChallengeLayoutClose(value));
public sealed class NUFDisableDesignSaving() : NUFSwitch(static (manager, value) => manager.DisableEntryDataLoading(value));
public sealed class NUFDisableEnterChallenges() : NUFSwitch(static (manager, value) => manager.SetDisableEnterChallenges(value));
public sealed class NUFDisableFilterBar() : NUFSwitch(static (manager, value) => manager.DisableFilterBar(value));
public sealed class NUFDisableHardwareBack() : NUFSwitch(static (manager, value) => manager.DisableHardwareBack(value, 10));
public sealed class NUFDisableProfileRefresh() : NUFSwitch(static (manager, value) => manager.DisableProfileRefresh(value));
public sealed class NUFDisableRemoveItems() : NUFSwitch(static (manager, value) => manager.DisableRemoveItems(value));
public sealed class NUFDisableSelfFilterFlagLogic() : NUFSwitch(static (manager, value) => manager.DisableSelfFilterFlagLogic(value));
public sealed class NUFEnableFreeItems() : NUFSwitch(static (manager, value) => manager.EnableFreeItems(value));
public sealed class NUFSetProfileOpenInbox() : NUFSwitch(static (manager, value) => manager.SetProfileOpenInbox(value), fallback: false);

/// Without a value, the feed refreshes again, whereas most other switches are set by default.
public sealed class NUFDisableChallengeFeedRefresh() : NUFAction(static data => NUFManager.Instance?.DisableChallengeFeedRefresh(data.GetBool("value")));

/// Overrides the number on the inbox's badge. -1 restores the actual one.
public sealed class NUFOverrideInboxBadge() : NUFAction(static data => NUFManager.Instance?.SetProfileOverrideBadge(data.GetParsed("value", 0)));
