using System.Globalization;
using Aldervane.Ads.Enums;

namespace Aldervane.Ads.Util;

/// Converts between revenue per impression and price per thousand impressions (CPM).
public static class AdUtils
{
    const double Delta = 1e-7;

    public static double ToCpm(double impressionRevenue) => impressionRevenue * 1000;
    public static double ToImpressionRevenue(double cpm) => cpm / 1000;
    public static bool AreEqual(double a, double b) => Math.Abs(a - b) < Delta;
    public static bool IsZero(double number) => AreEqual(number, 0);

    public static ImpressionPrecision ToImpressionPrecision(string? text) =>
        Enum.TryParse<ImpressionPrecision>(text, ignoreCase: true, out var precision) && Enum.IsDefined(precision) ? precision : ImpressionPrecision.UNKNOWN;
}

public static class DataSharingConsentUtils
{
    /// US Privacy String (CCPA), version 1: notice was given, and the player has opted out (Y) or not (N).
    public static string GetConsentString(bool consented) => consented ? "1YN-" : "1YY-";
}

/// Parses the key-value pairs in an ad network's reward message. Keys and values can't contain the separators.
public static class EngineMessageHelper
{
    public static Dictionary<string, string> MessageStringToDictionary(string? message)
    {
        Dictionary<string, string> values = [];
        foreach (string part in (message ?? "").Split("&,&"))
            if (part.Split("&:&") is [{ Length: > 0 } key, var value, ..]) values[key] = value;
        return values;
    }

    public static int ToInt(string? text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
