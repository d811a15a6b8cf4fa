using System.Globalization;
using Microsoft.Win32;

namespace Stage;

// Hardware of the computer. Unknown values are empty or 0.
public static partial class Machine
{
    const string DmiFolder = "/sys/class/dmi/id/", Batteries = "/sys/class/power_supply";

    public static string Maker { get; } = Ask(DmiFolder + "sys_vendor", "BIOS", "SystemManufacturer");
    public static string ProductName { get; } = Ask(DmiFolder + "product_name", "BIOS", "SystemProductName");
    public static string ProcessorName { get; } = ReadProcessorInfo("model name", "ProcessorNameString");

    public static int ProcessorMegahertz { get; } =
        double.TryParse(ReadProcessorInfo("cpu MHz", "~MHz"), CultureInfo.InvariantCulture, out double megahertz) ? (int)megahertz : 0;

    public const string GraphicsApi = "OpenGL";

    /// Graphics card and driver, as OpenGL reports them; empty before there is a window.
    public static string GraphicsName { get; internal set; } = "";
    public static string GraphicsMaker { get; internal set; } = "";
    public static string GraphicsVersion { get; internal set; } = "";

    /// PCI ids of the graphics card's vendor and model, and the card's own memory in megabytes; 0 where the driver doesn't report them.
    public static int GraphicsMakerId { get; internal set; }
    public static int GraphicsId { get; internal set; }
    public static int GraphicsMemoryInMegabytes { get; internal set; }

    /// GLSL version: 460 is 4.60.
    public static int ShaderLevel { get; internal set; }

    public static bool HasComputeShaders { get; internal set; }

    /// False with software rendering, where constant animation slows everything down.
    public static bool HasGraphicsCard { get; internal set; } = true;

    /// An estimate before there is a window. Linux has a device file for every graphics card, also in the Linux subsystem of Windows.
    internal static bool IsGraphicsCardLikely => !OperatingSystem.IsLinux() || Array.Exists(["/dev/dri", "/dev/nvidia0", "/dev/dxg"], Path.Exists);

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

    /// Reads a value from a file on Linux, or from the registry on Windows.
    static string Ask(string file, string key, string value) =>
        OperatingSystem.IsWindows() ? $"{Registry.GetValue($@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\{key}", value, "")}".Trim() : Read(file);

    static string ReadProcessorInfo(string what, string value) => !OperatingSystem.IsLinux() ? Ask("", @"CentralProcessor\0", value) :
        Read("/proc/cpuinfo").Split('\n').FirstOrDefault(line => line.StartsWith(what, StringComparison.Ordinal))?.Split(':', 2)[^1].Trim() ?? "";

    static string Read(string file)
    {
        try { return File.Exists(file) ? File.ReadAllText(file).Trim() : ""; }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return ""; }
    }
}
