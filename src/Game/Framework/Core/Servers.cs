namespace Hollyrest;

/// The server addresses of all environments, read from Servers.xml.
public sealed class Servers
{
    public List<ServerAddresses> Environments { get; set; } = [];
}

/// The server addresses of one environment. Null stands for the local server that the game starts.
public sealed class ServerAddresses
{
    public EnvironmentSettings.Environments Environment { get; set; }
    public string? Backend { get; set; }

    /// Base URL of downloadable content, without a trailing slash.
    public string? Content { get; set; }
}
