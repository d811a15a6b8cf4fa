namespace Hollyrest;

/// Knows the previous version of the game on this device, for migrations of saved files.
public class VersionManager : Component
{
    const string Filename = "previous_build_version", Folder = "version";

    public enum State
    {
        Undefined,
        Lower,
        Same,
        Higher,
    }

    /// The previous version is overwritten only after the game has loaded, so that every manager can still read it.
    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnGameLoaded, OverridePreviousVersionFile);
        DebugMenu.AddButton("System/Set Previous Version(string)", static () => SetPreviousVersionFile(DebugMenu.InputText));
    }

    static void OverridePreviousVersionFile() => SetPreviousVersionFile(GetCurrentVersion());

    public static string GetCurrentVersion() => Product.Version;

    /// Returns the current version on a new device.
    public static string GetPreviousVersion()
    {
        if (LocalStorage.GetFile(Filename, out string version, Folder)) return version;
        OverridePreviousVersionFile();
        return GetCurrentVersion();
    }

    public static void SetPreviousVersionFile(string? version)
    {
        if (Version.TryParse(version, out _)) LocalStorage.TrySaveFile(Filename, version, Folder);
    }

    /// How the second compares with the first: 1.2 is lower than 1.2.0.
    public static State CompareVersions(string inputVersion, string compareVersion) =>
        !Version.TryParse(inputVersion, out var input) || !Version.TryParse(compareVersion, out var compared) ? State.Undefined
        : compared < input ? State.Lower
        : compared > input ? State.Higher
        : State.Same;

    /// Whether what ran before is older than this version.
    public static bool ShouldMigrate(string version) => CompareVersions(version, GetPreviousVersion()) == State.Lower;
}
