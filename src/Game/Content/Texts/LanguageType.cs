namespace Hollyrest;

/// A language that the game speaks, with the country whose habits it follows.
public sealed record LanguageType(string Code, string Country, bool IsLatinLanguage = false, bool UsesTimeSuffix = false)
{
    /// As it stands in names of files.
    public string FullCode => Code + Country;
    public string FullCodeUnderscored => $"{Code}_{Country}";
    public string FullCodeDashed => $"{Code}-{Country}";
}
