using System.Globalization;
using System.Text.RegularExpressions;

namespace Hollyrest;

// URLs of rendered gardens. The query parameter t is the time of the rendering, so a higher one means a newer picture.
public static partial class ChallengeUtils
{
    /// URL of the picture that shows the same place while it is still empty.
    public static string? GetEmptyChallengeRender(string? resultsRender) => resultsRender is null ? null : LastSegment().Replace(resultsRender, "/0.jpg");

    public static bool IsNewVersion(string? oldUrl, string? newUrl) => !string.IsNullOrEmpty(newUrl)
        && (string.IsNullOrEmpty(oldUrl) || WebUtils.StripQueryString(oldUrl) == WebUtils.StripQueryString(newUrl) && VersionOf(oldUrl) < VersionOf(newUrl));

    static long VersionOf(string url)
    {
        if (url.Split('?', 2) is not [_, var query]) return 0;
        string? time = WebUtils.ParseQueryString(query).GetValueOrDefault("t");
        return long.TryParse(time, CultureInfo.InvariantCulture, out long version) ? version : 0;
    }

    [GeneratedRegex("/[^/]+$")] private static partial Regex LastSegment();
}
