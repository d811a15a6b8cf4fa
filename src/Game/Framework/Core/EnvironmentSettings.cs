using Aldervane;

namespace Hollyrest;

/// Which servers the game talks to. Only debug builds have a choice.
public static class EnvironmentSettings
{
    const string ConfigKey = "environment";

    /// Flags, since content rows store the environments that may see them as a bit mask.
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

    /// URL of the local server that the game has started; empty until the server is up.
    public static string OwnServer { get; set => CommonConfig.OwnServer = field = value; } = "";

    /// Whether the process of the local server is running, even if it doesn't accept requests yet.
    public static bool IsOwnServerAlive { get; set; }

    public static string Server => GetBackendURL();
    public static string CDN => GetContentURL();

    /// Switches the environment and saves the choice for the next start of a debug build.
    public static void Choose(Environments environment)
    {
        Environment = environment;
        LocalStorage.SaveConfig(ConfigKey, environment.ToString());
    }

    public static void Init() => Environment = LoadSavedEnvironment();

    public static Environments LoadSavedEnvironment() =>
        !BuildSettings.IsDebugBuild ? Environments.Prod
        : Enum.TryParse(LocalStorage.GetConfig(ConfigKey, nameof(Environments.Dev)), out Environments saved) ? saved
        : Environments.Dev;

    public static string GetBackendURL() => Addresses.Backend ?? OwnServer;
    public static string GetContentURL() => Addresses.Content ?? $"{OwnServer}/content";

    static ServerAddresses Addresses => (BuildSettings.IsDebugBuild ? Of(Environment) ?? Of(Environments.Dev) : Of(Environments.Prod)) ?? new();

    static ServerAddresses? Of(Environments environment) =>
        Templates.Read<Servers>("Servers")?.Environments.Find(one => one.Environment == environment);
}
