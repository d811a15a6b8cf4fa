namespace Hollyrest;

/// The game's texts in the player's language. Each property looks its text up on every access, so that new content takes effect at once.
public static partial class StringConstants
{
    static readonly Dictionary<string, string?> icons =
        typeof(GameConstants.Icons).GetFields().ToDictionary(static icon => $"Icons.{icon.Name}", static icon => (string?)icon.GetValue(null));
    static readonly Dictionary<string, string?> entities = new() { ["&lt;"] = "<", ["&gt;"] = ">", ["&amp;"] = "&", ["&quot;"] = "\"" };

    /// Short names of screens for back buttons, where the screen's own title is too long.
    public static Dictionary<string, string> ShortScreenNames => new() { ["LeaderboardsScreen"] = Loc.Get("Leaderboards") };

    public static List<string> PlantTypes => [Loc.Get("LargePlant"), Loc.Get("MediumPlant"), Loc.Get("SmallPlant")];

    /// The categories of the plant types, in the same order.
    public static List<int> PlantTypeIds => [1002, 1001, 1000];

    /// Names of currencies, indexed by their ids.
    public static List<string> Currencies => ["", Loc.Get("Diamonds"), Coins];

    public static List<string> LoadingTips => [Loc.Get("LoadingTips_1"), Loc.Get("LoadingTips_2"), Loc.Get("LoadingTips_3"), Loc.Get("LoadingTips_4")];

    /// Replaces placeholders such as {Icons.coin} by icons.
    public static string FillIcons(string text, bool trimDollar = false) => SafeSet.Format(text, icons, trimDollar);

    static string Unit(string key) => Loc.GetFormatString(key) ?? "";
    static string WithIcons(string key, bool trimDollar = false) => FillIcons(Loc.Get(key), trimDollar);
    static string WithEntities(string key) => SafeSet.HTMLFormat(Loc.Get(key), entities);
}
