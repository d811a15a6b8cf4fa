namespace Hollyrest;

public enum EngineEvent
{
    Restart,
    OnDataLoaded,
    OnGameLoaded,
    /// Carries the SceneObject of the popup or screen, as do the next three events.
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
    /// Asks the player whether to quit the game.
    Quit,
    /// Raised before the next screen is shown: animations and sounds that start from here on belong to it. Carries the SceneObject of the screen.
    OnScreenChanging,
    /// Raised on every boot of a debug build once the developers' console accepts commands, before the player has signed in.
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
    /// Carries the StoreItemData.
    OnBundlePurchased,
    OnGameItemPurchased,
}

/// Events of a garden's 3D scene.
public enum SceneEvent
{
    OnItemLoaded,
    OnSceneLoaded,
    OnSceneExited,
    OnUpdateAnimationFreeze,
}

public enum DebugEvent
{
    /// Raised after every inventory change, including those that don't raise GameEvent.OnInventoryChanged.
    OnInventoryChanged,
}
