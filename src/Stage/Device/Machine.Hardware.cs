using System.Globalization;
using Microsoft.Win32;

namespace Stage;

// What the computer is made of. What the system doesn't tell is empty, or 0.
public static partial class Machine
{
    const string Board = "/sys/class/dmi/id/", Batteries = "/sys/class/power_supply";

    public static string Maker { get; } = Ask(Board + "sys_vendor", "BIOS", "SystemManufacturer");
    public static string ProductName { get; } = Ask(Board + "product_name", "BIOS", "SystemProductName");
    public static string ProcessorName { get; } = AskProcessor("model name", "ProcessorNameString");

    public static int ProcessorMegahertz { get; } =
        double.TryParse(AskProcessor("cpu MHz", "~MHz"), CultureInfo.InvariantCulture, out double megahertz) ? (int)megahertz : 0;

    /// What the window is drawn with.
    public const string GraphicsApi = "OpenGL";

    /// As the window's driver calls them.
    public static string GraphicsName { get; internal set; } = "";
    public static string GraphicsMaker { get; internal set; } = "";
    public static string GraphicsVersion { get; internal set; } = "";

    /// The numbers under which the buses know the card's maker and the card, and its own memory. Some drivers keep them to themselves.
    public static int GraphicsMakerId { get; internal set; }
    public static int GraphicsId { get; internal set; }
    public static int GraphicsMemoryInMegabytes { get; internal set; }

    /// The version of the language that shaders are written in: 460 is 4.60.
    public static int ShaderLevel { get; internal set; }

    /// Whether the card also computes what it doesn't draw.
    public static bool HasComputeShaders { get; internal set; }

    /// Without one the processor draws, and what moves all the time slows everything down.
    public static bool HasGraphicsCard { get; internal set; } = true;

    /// Known before there is a window. Linux has a device for each card, those of Windows below it too.
    internal static bool MayHaveGraphicsCard => !OperatingSystem.IsLinux() || Array.Exists(["/dev/dri", "/dev/nvidia0", "/dev/dxg"], Path.Exists);

    /// From 0 to 1; -1 where there is no battery, or none that can be seen.
    public static float BatteryLevel
    {
        get
        {
            if (!Directory.Exists(Batteries)) return -1;
            string? battery = Directory.EnumerateFileSystemEntries(Batteries).FirstOrDefault(static one => File.Exists(Path.Combine(one, "capacity")));
            if (battery is null) return -1;
            return int.TryParse(Read(Path.Combine(battery, "capacity")), CultureInfo.InvariantCulture, out int percent) ? percent / 100f : -1;
        }
    }

    /// Linux has files for such things, Windows its registry.
    static string Ask(string file, string key, string value) =>
        OperatingSystem.IsWindows() ? $"{Registry.GetValue($@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\{key}", value, "")}".Trim() : Read(file);

    static string AskProcessor(string what, string value) => !OperatingSystem.IsLinux() ? Ask("", @"CentralProcessor\0", value) :
        Read("/proc/cpuinfo").Split('\n').FirstOrDefault(line => line.StartsWith(what, StringComparison.Ordinal))?.Split(':', 2)[^1].Trim() ?? "";

    static string Read(string file)
    {
        try { return File.Exists(file) ? File.ReadAllText(file).Trim() : ""; }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return ""; }
    }
}
