using Stage;

namespace Kinloft.Client.Services;

public static class KinloftApplication
{
    public static string? OverrideAppVersion { get; set; }

    public static string Version => OverrideAppVersion ?? Product.Version;
}
