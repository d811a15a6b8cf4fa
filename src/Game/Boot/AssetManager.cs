namespace Hollyrest;

/// Finds what content names by its number.
public partial class AssetManager : Component
{
    /// Null without content, and for a number that it doesn't have.
    public static string? GetPath(int id) => GlobalData.GameData?.Assets[id]?.Path;
}
