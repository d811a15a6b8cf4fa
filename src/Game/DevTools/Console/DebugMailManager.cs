namespace Hollyrest;

/// Lets developers see what only the best gardens bring.
public static class DebugMailManager
{
    const string Force = SaveKeys.Debug.ForceTopDesignPopup;

    /// Every result asks whether the player wants to share it.
    public static bool ForceTopDesignPopup => BuildSettings.IsDebugBuild && LocalStorage.GetConfig(Force, false);

    public static void UpdateDebug() =>
        DebugMenu.AddToggle("Tests/Mail/Force Top Design Popup", static () => ForceTopDesignPopup, static on => LocalStorage.SaveConfig(Force, on));
}
