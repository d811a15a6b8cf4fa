namespace Hollyrest;

public static partial class ClimateUtils
{
    /// 0 for a climate that nobody knows.
    public static long KeyToMask(string? key) => GlobalData.GameData?.Climates.Find(climate => climate.Name == key)?.Mask ?? 0;
}
