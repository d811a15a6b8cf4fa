namespace Hollyrest;

/// Parsed link. The game's own links name a screen or popup, and pass parameters to it: hollyrest://hollyrestapp/StorePopup?target=Coins_50000
public sealed record LinkData(string Url, string OriginalString, string Route, string? Query, IReadOnlyDictionary<string, string> QueryParams)
{
    public const string UriPrefix = "hollyrest://hollyrestapp/";

    public string? this[string key] => QueryParams.GetValueOrDefault(key);

    /// Whether the link invites the player into a co-op team.
    public bool IsForCoop => this["invite"] is "coop" or "CoopInvite";

    /// Returns null if the link is malformed or contains a parameter twice.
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
            var parameters = WebUtils.Parameter().Matches(uri.Query).ToDictionary(static match => match.Groups[1].Value, static match => match.Groups[3].Value);
            return new(url, link, parts[0], parts.Length > 1 ? parts[1] : null, parameters);
        }
        catch (Exception exception) when (exception is UriFormatException or ArgumentException)
        {
            // Privacy: the query may contain a secret and isn't logged.
            Log.LogError($"could not parse link: {link.Split('?')[0]} {exception.Message}", Log.Channel.Release);
            return null;
        }
    }
}
