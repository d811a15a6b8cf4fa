using System.Globalization;
using System.Text.RegularExpressions;

namespace Hollyrest;

public static partial class WebUtils
{
    /// Replaces {userID} and {user_id} in an address with the player's id.
    public static string Format(string url)
    {
        string id = GlobalData.UserData?.Profile?.UserId.ToString(CultureInfo.InvariantCulture) ?? "";
        return SafeSet.Format(url, "userID", id, "user_id", id);
    }

    public static bool IsExternalLink(string url) => url.StartsWith("http", StringComparison.Ordinal);
    public static string? StripQueryString(string? url) => url?.Split('?')[0];

    /// Of parameters that come twice, the first counts.
    public static Dictionary<string, string> ParseQueryString(string queryString)
    {
        var found = new Dictionary<string, string>();
        foreach (Match match in Parameter().Matches(queryString)) found.TryAdd(match.Groups[1].Value, match.Groups[3].Value);
        return found;
    }

    /// A parameter of a query string: group 1 is its name, and group 3 its value.
    [GeneratedRegex("([^?=&]+)(=([^&]*))?")] internal static partial Regex Parameter();
}
