namespace Hollyrest;

public enum EngineEvent
{
    Restart,
    OnDataLoaded,
    OnGameLoaded,
    /// Carries the popup's or screen's object, as the next four do.
    OnPanelOpened,
    OnPopupOpened,
    OnPopupClosed,
    OnScreenChanged,
    OnScreenStackPopped,
    /// Carries the progress from 0 to 1, every frame while booting.
    OnBootProgressChanged,
    OnQualityChanged,
    OnResolutionChanged,
    OnDiskFull,
    /// Asks the player whether to leave.
    Quit,
    /// The next screen is about to show: what begins from now on belongs to it. Carries its object.
    OnScreenChanging,
    /// The developers' console takes commands again, long before there is a player.
    OnConsoleReady,
}

public enum InputEvent
{
    OnBackPressed,
    OnDebugPressed,
    OnButtonPressed,
    OnClosePressed,
    OnFooterPressed,
    KeyDown,
}

public enum AutomationEvent
{
    Restart,
    Quit,
    IsAutomationReady,
}

public enum LoaderEvent
{
    OnDownloadProgress,
}

public enum StoreEvent
{
    /// Carries the listing.
    OnBundlePurchased,
    OnGameItemPurchased,
}

/// What happens to a garden's scene.
public enum SceneEvent
{
    OnItemLoaded,
    OnSceneLoaded,
    OnSceneExited,
    OnUpdateAnimationFreeze,
}

/// For the developers' tools.
public enum DebugEvent
{
    /// After every change, also those that nobody else hears of.
    OnInventoryChanged,
}
