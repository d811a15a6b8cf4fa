namespace Hollyrest;

/// Where the servers answer. The values stand in Servers.xml.
public sealed class Servers
{
    public List<ServerAddresses> Environments { get; set; } = [];
}

/// Those of one environment: the local server, unless said otherwise.
public sealed class ServerAddresses
{
    public EnvironmentSettings.Environments Environment { get; set; }
    public string Backend { get; set; } = "http://127.0.0.1:5470";

    /// What the paths of downloaded content are added to, after a slash.
    public string Content { get; set; } = "http://127.0.0.1:5470/content";
}
