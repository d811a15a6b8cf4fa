namespace Hollyrest;

public static class BuildSettings
{
    /// Debug builds have the developers' menu, more of the log, and a choice of servers.
    public static bool IsDebugBuild => Product.IsDebugBuild;

    public static bool IsRenderServer => false;
}
