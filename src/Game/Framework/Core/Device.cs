using System.Text.RegularExpressions;

namespace Hollyrest;

/// Platform checks, and workarounds for particular device models.
public static partial class Device
{
    static readonly string[] modelsWithoutShift = ["Xiaomi Mi 11", "Xiaomi Redmi Note 9 Pro", "HUAWEI MAR-LX1M"];

    /// The desktop build replaces the Android build: it signs in and reports itself as Android.
    public static bool IsAndroidDevice => true;
    public static bool IsIosDevice => false;
    public static bool IsEditor => false;
    public static bool IsRenderServer => false;
    public static bool IsTorvaneBuild => false;

    /// Android API level. 33 is the first that asks the player for permission to send notifications.
    public static int GetSDKVersion() => 33;
    public static bool IsAndroid13OrAbove() => GetSDKVersion() > 32;

    public static bool IsIphoneX() => IsIosDevice && (float)Machine.ScreenHeight / Machine.ScreenWidth > 2.1f;

    public static bool IsGooglePixel(string model) =>
        Pixel().Match(model) is { Success: true } match && int.TryParse(match.Groups[1].Value, out int number) && number > 3;

    public static bool IsSamsungGalaxyS10(string model) => GalaxyS10().IsMatch(model);

    /// Canvas units by which the canvas extends above the top edge of the screen, to leave room for a camera notch. Some models need none.
    public static float GetHeaderShift() => GetHeaderShift(Machine.Model);

    internal static float GetHeaderShift(string model) =>
        IsSamsungGalaxyS10(model) || IsGooglePixel(model) || modelsWithoutShift.Contains(model) ? 0 : 50;

    [GeneratedRegex("Google Pixel ([0-9]*)", RegexOptions.IgnoreCase)] private static partial Regex Pixel();
    [GeneratedRegex("samsung SM-G975F|samsung SM-G977U", RegexOptions.IgnoreCase)] private static partial Regex GalaxyS10();
}
