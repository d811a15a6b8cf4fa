namespace Aldervane;

public enum BuildType { Debug, Production, AdHoc }

/// Who this application is to the publisher, and where his services answer. The values stand in CommonConfig.xml.
public sealed class CommonConfig
{
    /// The server that the game has started for itself. Empty until it's up.
    public static string OwnServer { get; set; } = "";

    /// What developers do isn't taken for what players do.
    public BuildType BuildType { get; set; } = Product.IsDebugBuild ? BuildType.Debug : BuildType.Production;

    /// Lets the application speak to the services.
    public string ApiKey { get; set; } = "";

    /// Lets it read the settings of single players.
    public string ServiceToken { get; set; } = "";

    /// The application's name, as phones have one for each.
    public string NonMobileBundleId { get; set; } = "";

    /// Which of the publisher's servers this application belongs to.
    public string ServerAffinity { get; set; } = "default";

    /// What the services' paths are added to; {0} in it is the API key, {1} the server's name. The game's own server, unless said otherwise.
    public string? Services { get; set; }

    public bool HasServices => Services is not null || OwnServer.Length > 0;
    public bool IsProductionMode => BuildType == BuildType.Production;

    /// Null when there is none.
    public static string? GetApiKey()
    {
        if (GetConfig().ApiKey is { Length: > 0 } key) return key;
        XKWLogger.LogError("There's no apiKey setup. Please follow the documentation to load the a valid SDK config.");
        return null;
    }

    public static CommonConfig GetConfig() => Templates.Read<CommonConfig>(nameof(CommonConfig)) ?? new();

    /// The full address of one of the services. What is put into it can't change where it leads.
    public string AddressOf(FormattableString path)
    {
        string services = string.Format(Services ?? $"{OwnServer}/publisher", ApiKey, ServerAffinity is { Length: > 0 } ? ServerAffinity : "default");
        return services + string.Format(path.Format, [.. path.GetArguments().Select(static part => Uri.EscapeDataString($"{part}"))]);
    }
}
