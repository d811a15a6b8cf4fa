namespace Hollyrest;

/// Console entry that shows the popup for top designs after any result.
public static class DebugMailManager
{
    const string Force = SaveKeys.Debug.ForceTopDesignPopup;

    /// Whether every result offers to share the garden, not only the best.
    public static bool ForceTopDesignPopup => BuildSettings.IsDebugBuild && LocalStorage.GetConfig(Force, false);

    public static void UpdateDebug() =>
        DebugMenu.AddToggle("Tests/Mail/Force Top Design Popup", static () => ForceTopDesignPopup, static on => LocalStorage.SaveConfig(Force, on));
}
