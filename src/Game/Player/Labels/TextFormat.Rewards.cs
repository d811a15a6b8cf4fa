using Tollmere.Econ;
using Tollmere.Transactions;
using static Hollyrest.GameConstants;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest;

/// Formats rewards, experience, levels and goals.
public static partial class TextFormat
{
    // ---- rewards ----

    public static string GetIncentivePopupEarnedText(LineItem item) =>
        string.Format(StringConstants.YouHaveEarnedShort, ToCurrencyLabelWithSizedIcon(item, 25));

    public static string GetSignInRewardsDescription(LineItem item) =>
        item.IsDefault
            ? ""
            : string.Format(StringConstants.SSO.LoginToEarn, $"{AddRichTags(Icon(item), RichTextTags.SignInRewardIcon)} {item.c}");

    /// Asks before a bundle is bought.
    public static string SpendDiamondsForCollection(IEnumerable<LineItem> costs, string bundleName) => SafeSet.Format(
        StringConstants.SpendDiamondsForCollection,
        "diamondIcon", $"<voffset=1><size=23>{GetCurrencyIcon(Currency.Diamonds)}</size></voffset>",
        "amount", $"{costs.DiamondCount()}",
        "bundleName", bundleName);

    public static string GetCoopRewardLabelText(LineItem item) => item switch
    {
        { t: Table.Title } => $"<color=#B86898>{StringConstants.Achievements.NewTitle}</color>\n {GlobalData.GameData?.UserTitles[item.id]?.Name}",
        { t: Table.Item } => Times(item.c, ItemName(item)),
        { t: Table.Currency, id: Currency.Trees } => StringConstants.OTP.PlantARealTree,
        { t: Table.Currency } => ToCurrencyLabel(item),
        { t: Table.SeedPackBox } => Times(item.c, BoxName(item)),
        _ => "",
    };

    public static string ToPlantTreesText(long count) =>
        count == 1 ? StringConstants.OTP.PlantARealTree : string.Format(StringConstants.OTP.PlantRealTrees, CurrencyFormat(count));

    public static string Times(long count, string name) => count > 1 ? $"{count} × {name}" : name;

    /// Returns a reward's name without its amount, which stands beside it.
    public static string ToRewardName(LineItem item) => item switch
    {
        { t: Table.Currency, id: Currency.Trees } => StringConstants.OTP.PlantARealTree,
        { t: Table.Currency } => ToCurrencyName(item) ?? "",
        { t: Table.SeedPackBox } => BoxName(item),
        { t: Table.Title } => FormatLabelled(StringConstants.Achievements.NewTitle, GlobalData.GameData?.UserTitles[item.id]?.Name),
        _ => ItemName(item),
    };

    static string ItemName(LineItem item) => GlobalData.GameData?.Items[item.id]?.Name ?? "";
    static string BoxName(LineItem item) => GlobalData.GameData?.SeedPackBoxes[item.id]?.DisplayName ?? "";

    // ---- the prize wheel ----

    public static string ToWheelReward(LineItem item) => item.IsSeedPackBox() ? BoxName(item) : ToWheelRewardCommon(item);

    public static string ToWheelRewardCommon(LineItem item) => item switch
    {
        { t: Table.Item } => ItemName(item),
        { t: Table.Currency, id: Currency.Trees } => $"{StringConstants.OTP.PlantATree}\n{CurrencyFormat(item.c)}",
        { t: Table.Currency, id: Currency.WheelSpin } => $"+{item.c} {CurrencyName(item.id, isOne: item.c < 2)}",
        { t: Table.Currency } => $"{CurrencyName(item.id, isOne: item.c < 2)}\n{ToCurrencyLabel(item)}",
        _ => "",
    };

    public static string ToWheelSummaryReward(LineItem item)
    {
        if (!item.IsSeedPackBox()) return ToWheelRewardCommon(item);
        string name = item.c < 2 ? StringConstants.Nurture.CollectionBoxNameSingular : StringConstants.Nurture.CollectionBoxNamePlural;
        return $"<nobr>{name}</nobr>\n<sprite={GlobalData.GameData?.SeedPackBoxes[item.id]?.SpriteIcon}> {item.c}";
    }

    public static string GetGiftingWheelPetalLabel(LineItem item) => (item switch
    {
        { t: Table.Item } => StringConstants.Gifting.Item,
        { t: Table.SeedPackBox } => BoxName(item),
        { t: Table.Currency, id: Currency.Trees } => StringConstants.OTP.PlantATree,
        { t: Table.Currency, id: Currency.WheelSpin } => $"{item.c} {CurrencyName(item.id, isOne: item.c < 2)}",
        _ => $"{item.c}",
    }).ToUpper(GetCurrentCulture());

    // ---- experience ----

    public static string FormatExp(long exp) => CurrencyFormatLong(exp);

    public static string FormatExp(long exp, IReadOnlyDictionary<string, object> iconRichTags, IReadOnlyDictionary<string, object>? numberRichTags = null) =>
        Exp(CurrencyFormatLong(exp), iconRichTags, numberRichTags);

    public static string FormatShortExp(long exp, IReadOnlyDictionary<string, object> iconRichTags,
        IReadOnlyDictionary<string, object>? numberRichTags = null) =>
        Exp(CurrencyFormat(exp), iconRichTags, numberRichTags);

    static string Exp(string amount, IReadOnlyDictionary<string, object> iconRichTags, IReadOnlyDictionary<string, object>? numberRichTags) =>
        $"{AddRichTags(Icons.exp, iconRichTags)} {(numberRichTags is null ? amount : AddRichTags(amount, numberRichTags))}";

    public static string ToExperience(long exp) => $"{Icons.exp} {CurrencyFormatLong(exp)}";

    /// Returns the three lines that announce the player's level.
    public static (string Achieved, string With, string Experience) GetLevelUpInfo(long exp) =>
        ($"{StringConstants.YouHaveAchieved} {UserLevelUtils.GetLevel(exp)}", StringConstants.WithAnExperienceOfOver, ToExperience(exp));

    public static string GetProgressionTierLocked(long exp, IReadOnlyDictionary<string, object> richTags) =>
        $"{StringConstants.UnlockAt} {FormatExp(exp, richTags)}";

    public static string LevelLock(int level) => $"{Icons.padlock} {LevelLockNoIcon(level)}";
    public static string LevelLockNoIcon(int level) => $"{StringConstants.Level} {level}";
    public static string ToLockedWarningMessage(int level) =>
        $"{Icons.padlock} {SafeSet.Format(StringConstants.Items.LevelLockedWarning, "level", $"{level}")}";

    // ---- scores and goals ----

    public static string ToStarsScore(double score, bool hasIcon = false, IReadOnlyDictionary<string, object>? iconRichTags = null)
    {
        string value = MathUtils.RoundDown((float)score, 2).ToString("N2", GetCurrentCulture());
        return !hasIcon ? value : $"{(iconRichTags is null ? Icons.starColor : AddRichTags(Icons.starColor, iconRichTags))}{Icons.nbsp}{value}";
    }

    public static string ToProgressLabel(AchievementTypes type, double current, double target) =>
        $"{Progress(type, MathUtils.RoundDown((float)current, 2))}/{Progress(type, target)}";

    /// Returns the progress of an achievement, with the goal coloured, or all of it once the goal is reached. Goals above 99 and those for star scores aren't
    /// shown.
    public static string ColoredToProgressLabel(AchievementTypes type, double current, double target, Color color)
    {
        bool isTold = type != AchievementTypes.StarScoreReached && target <= 99;
        string value = Progress(type, MathUtils.RoundDown((float)current, 2)), rest = isTold ? "/" + Progress(type, target) : "";
        return current >= target ? Colored(value + rest) : rest.Length > 0 ? value + Colored(rest) : value;

        string Colored(string text) => $"<color=#{Colors.ToHex(color)}>{text}</color>";
    }

    static string Progress(AchievementTypes type, double amount) =>
        amount.ToString(type == AchievementTypes.StarScoreReached ? "0.00" : "0.##", GetCurrentCulture());

    // ---- climates, by their keys ----

    public static string GetClimateIcon(string? climate) => climate switch
    {
        "Arid" => Icons.aridClimate,
        "Tropical" => Icons.tropicalClimate,
        _ => Icons.temperateClimate,
    };

    public static string GetClimateString(string climate) =>
        string.Format(StringConstants.Climates.Label, StringConstants.Climates.ClimateKeyMap.GetValueOrDefault(climate, climate));
    public static string ToClimateLabel(string climate) => $"{GetClimateIcon(climate)} {GetClimateString(climate)}";
    public static string ToClimateLocationLabel(ChallengeData challenge) => $"{GetClimateIcon(challenge.Climate)} {challenge.Location}";

    // ---- small things ----

    public static string ClubMembers(int memberCount) => string.Format(StringConstants.Clubs.ClubMembers, memberCount);
    public static string ClubProfileCounter(int count) => $"{count}+";
    public static string FormatLabelled(string? name, object? value) => string.Format(StringConstants.LabelAndValue, name, value);
    public static string GetVersion() => FormatLabelled(StringConstants.Settings.Version, Product.Version);
}
