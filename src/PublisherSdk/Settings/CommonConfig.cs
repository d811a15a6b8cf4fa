namespace Aldervane;

public enum BuildType { Debug, Production, AdHoc }

/// Identifies the game to the publisher's services and says where they are. The values are read from CommonConfig.xml.
public sealed class CommonConfig
{
    /// URL of the server that the game has started on this machine. Empty until the server is up.
    public static string OwnServer { get; set; } = "";

    /// Keeps the data of developers apart from that of players.
    public BuildType BuildType { get; set; } = Product.IsDebugBuild ? BuildType.Debug : BuildType.Production;

    public string ApiKey { get; set; } = "";

    /// Bearer token for requests for the settings of single players.
    public string ServiceToken { get; set; } = "";

    /// Package name that is reported to the services, like that of a phone app.
    public string NonMobileBundleId { get; set; } = "";

    /// Name of the publisher's server that is responsible for this game.
    public string ServerAffinity { get; set; } = "default";

    /// Base URL of the services, in which {0} stands for the API key and {1} for the server's name. Null selects the game's own server.
    public string? Services { get; set; }

    public bool HasServices => Services is not null || OwnServer.Length > 0;
    public bool IsProductionMode => BuildType == BuildType.Production;

    public static string? GetApiKey()
    {
        if (GetConfig().ApiKey is { Length: > 0 } key) return key;
        XKWLogger.LogError("There's no apiKey setup. Please follow the documentation to load the a valid SDK config.");
        return null;
    }

    public static CommonConfig GetConfig() => Templates.Read<CommonConfig>(nameof(CommonConfig)) ?? new();

    /// The full URL of a service. Arguments in the path are escaped, so that they can't change its target.
    public string AddressOf(FormattableString path)
    {
        string services = string.Format(Services ?? $"{OwnServer}/publisher", ApiKey, ServerAffinity is { Length: > 0 } ? ServerAffinity : "default");
        return services + string.Format(path.Format, [.. path.GetArguments().Select(static part => Uri.EscapeDataString($"{part}"))]);
    }
}
