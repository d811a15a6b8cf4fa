using Aldervane;

namespace Hollyrest;

/// Which servers the game talks to. Only debug builds have a choice.
public static class EnvironmentSettings
{
    const string SavedAs = "environment";

    /// Content rows carry these as a mask of who may see them.
    [Flags]
    public enum Environments
    {
        Dev = 1,
        Test = 2,
        QA = 4,
        Prod = 8,
        Local = 16,
    }

    public static Environments Environment { get; set; }

    /// The server that the game has started for itself. Empty until it's up.
    public static string OwnServer { get; set => CommonConfig.OwnServer = field = value; } = "";

    /// Whether its process is there, up already or not.
    public static bool IsOwnServerAlive { get; set; }

    public static string Server => GetBackendURL();
    public static string CDN => GetContentURL();

    /// Debug builds begin there from now on.
    public static void Choose(Environments environment)
    {
        Environment = environment;
        LocalStorage.SaveConfig(SavedAs, environment.ToString());
    }

    public static void Init() => Environment = LoadSavedEnvironment();

    public static Environments LoadSavedEnvironment() =>
        !BuildSettings.IsDebugBuild ? Environments.Prod
        : Enum.TryParse(LocalStorage.GetConfig(SavedAs, nameof(Environments.Dev)), out Environments saved) ? saved
        : Environments.Dev;

    public static string GetBackendURL() => Addresses.Backend ?? OwnServer;
    public static string GetContentURL() => Addresses.Content ?? $"{OwnServer}/content";

    static ServerAddresses Addresses => (BuildSettings.IsDebugBuild ? Of(Environment) ?? Of(Environments.Dev) : Of(Environments.Prod)) ?? new();

    static ServerAddresses? Of(Environments environment) =>
        Templates.Read<Servers>("Servers")?.Environments.Find(one => one.Environment == environment);
}
