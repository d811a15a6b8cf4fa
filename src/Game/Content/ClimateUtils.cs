namespace Hollyrest;

/// Converts between the key, id and mask of a climate, and describes climates to the player. A key is the climate's English name, which is never translated.
public static class ClimateUtils
{
    const int Arid = 1000, Tropical = 1001, Temperate = 1002;

    /// The same number is also the id of a category, whose icons stand for the climates.
    public const int DefaultClimateId = Temperate;

    /// Debug option: items of every climate can be placed in any garden.
    public static bool DisableClimateFilter { get; set; }

    static List<ClimateData> All => GlobalData.GameData?.Climates ?? [];

    /// Returns the SQL condition for items that grow in these climates. Items without a climate grow everywhere.
    public static Sql CorrectClimateSQLQuery(long mask) => $"({(DisableClimateFilter ? -1 : mask)} & climate != 0 OR climate = 0)";

    // ---- conversions; an unknown climate gives 0 or null ----

    public static long KeyToMask(string? key) => GetClimate(key)?.Mask ?? 0;
    public static int GetClimateId(string? key) => GlobalData.GameData?.ClimateKeyToIdMap.GetValueOrDefault(key ?? "") ?? 0;
    public static string? GetClimateKey(int id) => GlobalData.GameData?.ClimateIdToKeyMap.GetValueOrDefault(id);
    public static ClimateData? GetClimate(string? key) => GetClimate(GetClimateId(key));
    public static ClimateData? GetClimate(int id) => All.Find(climate => climate.Id == id);

    /// Returns the climates in the mask. A mask of 0, which items that grow everywhere have, gives all climates.
    public static List<ClimateData> GetClimates(long mask) => All.FindAll(climate => mask == 0 || (climate.Mask & mask) != 0);
    public static List<int> ToClimateIds(long mask) => GetClimates(mask).ConvertAll(static climate => climate.Id);
    public static List<int> GetClimateIconIds(ItemData item) => ToClimateIds(item.Climate);

    // ---- texts and icons ----

    public static string GetClimateString(long mask, bool onlyFirst = false) =>
        string.Join(", ", All.Where(climate => (climate.Mask & mask) != 0).Take(onlyFirst ? 1 : int.MaxValue).Select(static climate => climate.Name));

    public static string GetClimateIcon(int id) => id switch
    {
        Arid => GameConstants.Icons.aridClimate,
        Tropical => GameConstants.Icons.tropicalClimate,
        Temperate => GameConstants.Icons.temperateClimate,
        _ => "",
    };

    /// Returns the climate's colour in a shade that is dark enough for text.
    static string GetTextColor(int id) => GameConstants.Colors.ToHex(Styles.Get<Color>(id switch
    {
        Arid => "sunDark",
        Tropical => "waterDark",
        Temperate => "leafDark",
        _ => "ink",
    }));

    /// Returns a text about the climate, with examples of its plants in the climate's colour.
    public static string GetClimateTooltip(int id)
    {
        string text = id switch
        {
            Arid => StringConstants.Climates.Tooltips.Arid,
            Tropical => StringConstants.Climates.Tooltips.Tropical,
            Temperate => StringConstants.Climates.Tooltips.Temperate,
            _ => "",
        };
        return SafeSet.Format(text, "color", GetTextColor(id)) ?? "";
    }

    /// Addresses for an ImageLoader; null for a climate without a picture.
    public static CategoryData.IconData? GetClimateIconData(int climateId) =>
        CategoryUtils.CategoryIdMap.GetValueOrDefault(DefaultClimateId)?.ClimateIcons.Find(icon => icon.Id == climateId);

    public static string? LoadClimateSprite(ChallengeData? challenge) => GetClimateIconData(GetClimateId(challenge?.Climate))?.Selected;

    public static string? ClimateLabel(ChallengeData challenge) => StringConstants.Climates.ClimateKeyMap.GetValueOrDefault(challenge.Climate);

    public static string ColoredClimateLabel(ChallengeData challenge) =>
        $"<color=#{GetTextColor(GetClimateId(challenge.Climate))}>{ClimateLabel(challenge)}</color>";

    /// "Temperate in Kent", and the climate's icon.
    public static (string Label, string Icon) ClimateInLocationString(ChallengeData challenge, bool colorCoded)
    {
        string? climate = colorCoded ? ColoredClimateLabel(challenge) : ClimateLabel(challenge);
        string place = string.IsNullOrEmpty(challenge.Location) ? "" : $" {Loc.Get("In")} {challenge.Location}";
        return (climate + place, GetClimateIcon(GetClimateId(challenge.Climate)));
    }
}
