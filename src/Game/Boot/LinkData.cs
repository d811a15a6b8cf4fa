using System.Text.RegularExpressions;

namespace Hollyrest;

/// An address taken apart. The game's own lead to a screen or popup, and tell it the rest: hollyrest://hollyrestapp/StorePopup?target=Coins_50000
public sealed partial record LinkData(string Url, string OriginalString, string Route, string? Query, IReadOnlyDictionary<string, string> QueryParams)
{
    public const string UriPrefix = "hollyrest://hollyrestapp/";

    /// Null for a parameter that isn't there.
    public string? this[string key] => QueryParams.GetValueOrDefault(key);

    /// An invitation into a team.
    public bool IsForCoop => this["invite"] is "coop" or "CoopInvite";

    /// Null for a text that is no address.
    public static LinkData? Create(string? link)
    {
        if (string.IsNullOrEmpty(link))
        {
            Log.LogError("uri destination is empty", Log.Channel.Release);
            return null;
        }
        try
        {
            var uri = new Uri(link);
            string url = uri.AbsoluteUri;
            string[] parts = url.Replace(UriPrefix, "").Split('?');
            var parameters = Parameter().Matches(uri.Query).ToDictionary(static match => match.Groups[1].Value, static match => match.Groups[3].Value);
            return new(url, link, parts[0], parts.Length > 1 ? parts[1] : null, parameters);
        }
        catch (Exception exception) when (exception is UriFormatException or ArgumentException)
        {
            // What follows may be a secret.
            Log.LogError($"could not parse link: {link.Split('?')[0]} {exception.Message}", Log.Channel.Release);
            return null;
        }
    }

    [GeneratedRegex("([^?=&]+)(=([^&]*))?")] private static partial Regex Parameter();
}
