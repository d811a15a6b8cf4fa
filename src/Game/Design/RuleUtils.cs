namespace Hollyrest;

public static partial class RuleUtils
{
    /// By the word that rules have for it in content.
    public static FilterType GetFilterType(string key) => key switch
    {
        "categories" => FilterType.Category,
        "climates" => FilterType.Climate,
        "colors" => FilterType.Color,
        "item_types" => FilterType.Type,
        "materials" => FilterType.Material,
        "styles" => FilterType.Style,
        "traits" => FilterType.Trait,
        "patterns" => FilterType.Pattern,
        _ => FilterType.Null,
    };
}
