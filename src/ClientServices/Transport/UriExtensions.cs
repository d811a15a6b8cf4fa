namespace Kinloft.Client.Services;

public static class UriExtensions
{
    /// Returns the unescaped query parameters. A parameter without "=" has the value null.
    public static IEnumerable<KeyValuePair<string, string?>> GetQueryParameters(this Uri uri) =>
        from piece in uri.Query.Split(['?', '&'], StringSplitOptions.RemoveEmptyEntries)
        let pair = piece.Split('=', 2)
        select KeyValuePair.Create(Uri.UnescapeDataString(pair[0]), pair.Length > 1 ? Uri.UnescapeDataString(pair[1]) : null);
}
