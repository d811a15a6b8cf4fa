namespace Hollyrest;

/// A language of the game, with the country whose formats for numbers and dates it uses.
public sealed record LanguageType(string Code, string Country, bool IsLatinLanguage = false, bool UsesTimeSuffix = false)
{
    /// Code in file names, such as enUS.
    public string FullCode => Code + Country;
    public string FullCodeUnderscored => $"{Code}_{Country}";
    public string FullCodeDashed => $"{Code}-{Country}";
}
