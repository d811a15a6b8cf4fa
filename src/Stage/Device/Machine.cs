using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Stage;

public enum Reachability { None, Carrier, Local }

/// Facts about the computer the game runs on.
public static partial class Machine
{
    /// Looking at the interfaces takes long, so it's done only after something has changed.
    static volatile Lazy<bool> hasNetwork = new(HasNetwork);

    static Machine()
    {
        NetworkChange.NetworkAddressChanged += static (_, _) => hasNetwork = new(HasNetwork);
        NetworkChange.NetworkAvailabilityChanged += static (_, _) => hasNetwork = new(HasNetwork);
    }

    public static string Model { get; } = $"{Platform} {RuntimeInformation.OSArchitecture}";
    public static string System { get; } = RuntimeInformation.OSDescription;
    public static string Platform => OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "Mac" : "Linux";

    /// The device's language and region. The process itself runs with the invariant culture, and the player chooses the game's language.
    public static CultureInfo Culture { get; set; } = CultureInfo.CurrentCulture;
    public static RegionInfo Country { get; } = RegionInfo.CurrentRegion;

    /// Such as "en-GB".
    public static string Locale => Culture.Name is { Length: > 0 } name ? name : "en-US";

    /// Makes the invariant culture the default, so that numbers and dates in files and messages look the same on every device. Must be called before anything
    /// else.
    public static void UseInvariantCulture() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;

    public static long MemoryInMegabytes { get; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    /// Size of the window's drawing area in pixels. Tests can set it, since they have no window.
    public static int ScreenWidth { get; set; } = 750;
    public static int ScreenHeight { get; set; } = 1624;
    public static float DotsPerInch { get; set; } = 96;

    /// A test or a developer's tool can take the network away.
    public static Reachability? NetworkOverride { get; set; }

    public static Reachability Network => NetworkOverride ?? (hasNetwork.Value ? Reachability.Local : Reachability.None);

    public static long FreeDiskInMegabytes(string folder) => new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace >> 20;

    /// Loopback interfaces count too, because the game's server may run on the same machine.
    static bool HasNetwork()
    {
        try { return NetworkInterface.GetAllNetworkInterfaces().Any(static one => one.OperationalStatus is OperationalStatus.Up or OperationalStatus.Unknown); }
        catch (NetworkInformationException) { return true; }
    }
}
