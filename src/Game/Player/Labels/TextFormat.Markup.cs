using System.Globalization;
using System.Text.RegularExpressions;
using AngleSharp.Dom;
using AngleSharp.Html.Parser;

namespace Hollyrest;

public static partial class TextFormat
{
    // ---- adding tags, for the game's own texts ----

    /// Puts the tags around a part of the text, or around all that follows the opening position.
    public static string AddRichTags(string? s, IReadOnlyDictionary<string, object> richTags, int openingPosition = 0, int? closingPosition = null)
    {
        s ??= "";
        int end = closingPosition ?? s.Length;
        string opening = string.Concat(richTags.Select(static tag => string.Create(CultureInfo.InvariantCulture, $"<{tag.Key}={tag.Value}>")));
        string closing = string.Concat(richTags.Select(static tag => $"</{tag.Key}>"));
        return s[..openingPosition] + opening + s[openingPosition..end] + closing + s[end..];
    }

    public static string ToBold(string? s) => $"<b>{s}</b>";
    /// Highlights the part of a text between {0} and {1}.
    public static string Highlight(string text) =>
        string.Format(text, $"<b><color=#{GameConstants.Colors.ToHex(Styles.Get<Color>("leafDark"))}>", "</color></b>");

    public static string ToItalics(string? s) => $"<i>{s}</i>";
    public static string ToUnderlined(string? s) => $"<u>{s}</u>";

    /// Wraps the text in a link tag. Without a target, the text itself is the target; the colour has the form #4F80E0.
    public static string ToLink(string s, string? link = null, string? color = null)
    {
        string shown = ToUnderlined(ToBold(s));
        if (!string.IsNullOrEmpty(color)) shown = $"<color={color}>{shown}</color>";
        return $"<link=\"{(string.IsNullOrEmpty(link) ? s : link)}\">{shown}</link>";
    }

    /// Tints the inline sprites that have no colour yet. The colour is given without #, and a text that contains it already is returned unchanged.
    public static string AddTintToInlineSprites(string inputString, string hexColor) =>
        inputString.Contains(hexColor) ? inputString : UntintedSprite().Replace(inputString, $"<sprite=$1 color=#{hexColor}>");

    // ---- removing tags, for texts that players write ----

    /// Returns the text without its tags. Ampersands are escaped first, so that the parser doesn't take them for entities.
    public static string RemoveHtmlTags(string? data) =>
        string.IsNullOrEmpty(data)
            ? ""
            : string.Concat(new HtmlParser().ParseFragment(data.Replace("&", "&amp;"), null!).Select(static node => node.TextContent));

    public static string RemoveWhiteSpace(string str) => string.Concat(str.Where(static letter => !char.IsWhiteSpace(letter)));

    /// Fits a name from another service to the length limits for names here, padding it with zeros. A name without any letter or digit is dropped.
    public static string SanitizeForProfileValidation(string rawString, int minLenghtPermitted, int maxLenghtPermitted)
    {
        string name = rawString.Any(char.IsLetterOrDigit) ? rawString : "";
        if (name.Length > maxLenghtPermitted) name = name[..(char.IsHighSurrogate(name[maxLenghtPermitted - 1]) ? maxLenghtPermitted - 1 : maxLenghtPermitted)].TrimEnd();
        return name.PadRight(minLenghtPermitted, '0');
    }

    public static string Capitalize(string words) => words.Length == 0 ? words : words[..1].ToUpper(GetCurrentCulture()) + words[1..];

    /// By the rules of English, in every language.
    public static string ToTitleCase(string s) => CultureInfo.GetCultureInfo("en-US").TextInfo.ToTitleCase(s);

    /// Only English writes titles with capitals.
    public static string ToTitle(string words) => GlobalData.IsDefaultLanguage ? ToTitleCase(words) : words;

    [GeneratedRegex(@"<sprite=(\d+)>")] private static partial Regex UntintedSprite();
}
