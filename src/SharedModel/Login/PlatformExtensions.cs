namespace Kinloft.Common;

public static class PlatformExtensions
{
    public static readonly IReadOnlySet<Platform> DeprecatedPlatforms = new HashSet<Platform>
    {
        Platform.Blackberry, Platform.WindowsPhone, Platform.WindowsCE, Platform.SymbianOS, Platform.NokiaOS,
        Platform.WebOS, Platform.Meego, Platform.Bada, Platform.Other, Platform.Server,
    };

    public static readonly Platform[] PrimaryPlatforms =
        [Platform.All, Platform.iOS, Platform.Android, Platform.Facebook, Platform.Web, Platform.Standalone];

    public static Platform From(string platform) => platform.ToLowerInvariant() switch
    {
        "ios" => Platform.iOS,
        "android" => Platform.Android,
        "windows" => Platform.Windows,
        "mac" => Platform.Mac,
        "facebook" => Platform.Facebook,
        "tvos" => Platform.tvOS,
        "web" => Platform.Web,
        _ => Platform.Unknown,
    };

    public static bool IsDesktop(this Platform platform) =>
        platform is Platform.Windows or Platform.Mac or Platform.Linux or Platform.Standalone;
}

public static class PlatformStoreExtensions
{
    /// Takes a member's name in any case, or its number.
    public static PlatformStore From(string? store) => Enum.TryParse<PlatformStore>(store, ignoreCase: true, out var known) ? known : PlatformStore.Unknown;
}
