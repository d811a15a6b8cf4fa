using Aldervane.Ads.Enums;
using Aldervane.RemoteConfig;

namespace Aldervane.Ads.Funnels;

/// Reason why an ad network failed to load or show an ad.
public readonly record struct FailureInfo(AdFailureReason Reason, string ReasonDetail = "")
{
    /// Parses a network's failure message. An unknown reason becomes part of the detail.
    public static FailureInfo Parse(string? failureInfoJson)
    {
        var told = JsonElementExtensions.Parse(failureInfoJson);
        var (reason, detail) = (told.ReadText("reason"), told.ReadText("reason_detail") ?? "");
        return reason is null ? new(AdFailureReason.UNSPECIFIED, detail)
            : Enum.TryParse<AdFailureReason>(reason, ignoreCase: true, out var known) && Enum.IsDefined(known) ? new(known, detail)
            : new(AdFailureReason.UNSPECIFIED, $"{reason} {detail}".Trim());
    }
}
