namespace Aldervane;

public enum BuildType { Debug, Production, AdHoc }

/// Who this application is to the publisher. The values stand in CommonConfig.xml.
public sealed class CommonConfig
{
    static CommonConfig? config;

    public BuildType BuildType { get; set; } = BuildType.Production;
    public string? AppKey { get; set; }

    /// Lets the application speak to the publisher's services.
    public string? ApiKey { get; set; }

    public bool IsProductionMode => BuildType == BuildType.Production;

    public static CommonConfig GetConfig(bool reload = false) => config = (reload ? null : config) ?? Templates.Read<CommonConfig>(nameof(CommonConfig)) ?? new();
}
