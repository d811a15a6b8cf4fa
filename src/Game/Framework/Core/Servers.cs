namespace Hollyrest;

/// Where the servers answer. The values stand in Servers.xml.
public sealed class Servers
{
    public List<ServerAddresses> Environments { get; set; } = [];
}

/// Those of one environment: the game's own server, unless said otherwise.
public sealed class ServerAddresses
{
    public EnvironmentSettings.Environments Environment { get; set; }
    public string? Backend { get; set; }

    /// What the paths of downloaded content are added to, after a slash.
    public string? Content { get; set; }
}
