namespace Hollyrest;

/// Knows which version of the game ran on this device before, for those who have old files to bring up to date.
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

    /// Until the end of the boot the last run's version counts.
    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnGameLoaded, OverridePreviousVersionFile);
        DebugMenu.AddButton("System/Set Previous Version(string)", static () => SetPreviousVersionFile(DebugMenu.InputText));
    }

    static void OverridePreviousVersionFile() => SetPreviousVersionFile(GetCurrentVersion());

    public static string GetCurrentVersion() => Product.Version;

    /// On a new device this one.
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
