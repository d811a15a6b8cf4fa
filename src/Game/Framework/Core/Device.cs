using System.Text.RegularExpressions;

namespace Hollyrest;

/// What kind of build this is, and what single models need.
public static partial class Device
{
    static readonly string[] modelsWithoutShift = ["Xiaomi Mi 11", "Xiaomi Redmi Note 9 Pro", "HUAWEI MAR-LX1M"];

    /// The game in a window takes the place of the Android build: it signs in and reports itself the same way.
    public static bool IsAndroidDevice => true;
    public static bool IsIosDevice => false;
    public static bool IsEditor => false;
    public static bool IsRenderServer => false;
    public static bool IsTorvaneBuild => false;

    /// The newest system that the game knows: one that asks the player before the game may notify them.
    public static int GetSDKVersion() => 33;
    public static bool IsAndroid13OrAbove() => GetSDKVersion() > 32;

    public static bool IsIphoneX() => IsIosDevice && (float)Machine.ScreenHeight / Machine.ScreenWidth > 2.1f;

    public static bool IsGooglePixel(string model) =>
        Pixel().Match(model) is { Success: true } match && int.TryParse(match.Groups[1].Value, out int number) && number > 3;

    public static bool IsSamsungGalaxyS10(string model) => GalaxyS10().IsMatch(model);

    /// How far the canvas reaches beyond the screen's upper edge. Only screens with a camera in them need the room that it leaves there.
    public static float GetHeaderShift() => GetHeaderShift(Machine.Model);

    internal static float GetHeaderShift(string model) =>
        IsSamsungGalaxyS10(model) || IsGooglePixel(model) || modelsWithoutShift.Contains(model) ? 0 : 50;

    [GeneratedRegex("Google Pixel ([0-9]*)", RegexOptions.IgnoreCase)] private static partial Regex Pixel();
    [GeneratedRegex("samsung SM-G975F|samsung SM-G977U", RegexOptions.IgnoreCase)] private static partial Regex GalaxyS10();
}
