using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Enums;
using static Aldervane.Ads.Config.AdsDynamicRemoteConfig;

namespace Aldervane.Ads.Config;

/// Settings of the service that forecasts what the main mediator's ads are worth. Its token and secret come from the publisher.
public sealed class QuillmarshConfig
{
    public bool QuillmarshEnabled { get; } = GetBoolValue(Internal, "quillmarsh_enabled", false);
    public string? QuillmarshAuthToken { get; } = GetStringValue(Internal, "quillmarsh_auth_token", null);
    public string? QuillmarshSignatureSecret { get; } = GetStringValue(Internal, "quillmarsh_signature_secret", null);
    public int QuillmarshRequestTimeoutSeconds { get; } = GetIntValue(Internal, "quillmarsh_request_timeout_seconds", 5);
    public int QuillmarshCacheRefreshIntervalHours { get; } = GetIntValue(Internal, "quillmarsh_cache_refresh_interval_hours", 8);
}

/// Remote settings for loading and showing ads.
public static class AdsInternalConfig
{
    public static bool ShouldForceGDPRConsent => GetBoolValue(Internal, "should_force_GDPR", false);
    public static bool ShouldForwardPlacementToMediator => GetBoolValue(Internal, "should_forward_placement_mediator", true);

    public static double GetNimbusTimeout(AdType adType) => GetDoubleValue(Internal, "nimbus_timeout_seconds", 5, TypeFilter(adType));
    public static double GetNimbusCloseButtonDelaySeconds(AdType adType) => GetDoubleValue(Internal, "nimbus_close_delay_seconds", 5, TypeFilter(adType));
    public static int GetNimbusMinVideoDurationSeconds(AdType adType) => GetIntValue(Internal, "nimbus_min_video_duration_seconds", 15, TypeFilter(adType));
    public static int GetNimbusMaxVideoDurationSeconds(AdType adType) => GetIntValue(Internal, "nimbus_max_video_duration_seconds", 30, TypeFilter(adType));

    /// Percentage that is added to a bidder's floor price.
    public static double GetRtbExtraPaddingPercent(AdType adType, string? adUnit, string? network) =>
        GetDoubleValue(Internal, "rtb_extra_padding_percent", 0,
            TypeFilter(adType), adUnit is null ? null : $"unit_{adUnit}", network is null ? null : $"net_{network.ToLowerInvariant()}");

    /// Seconds from the initialisation to the first load; negative if only the game may request one.
    public static double GetInitDelaySeconds(AdType adType) => GetDoubleValue(Internal, "init_delay_seconds", 0, TypeFilter(adType));

    // Artificial dismissal: delays after which a full-screen ad counts as closed although its network hasn't reported it.
    public static double GetFullscreenAdArtificialDismissDelaySeconds(AdType adType, AdMediator mediator) => GetDoubleValue(
        Internal, "fullscreen_artificial_dismiss_delay_seconds", mediator == AdMediator.NIMBUS ? 60 : 5, TypeFilter(adType), MediatorFilter(mediator));

    public static double GetCheckFullscreenAdVisibleInNativeSeconds(AdType adType, AdMediator mediator) =>
        GetDoubleValue(Internal, "check_fullscreen_ad_visible_native_seconds", -1, TypeFilter(adType), MediatorFilter(mediator));

    public static double GetFullscreenAdArtificialDismissExtraDelaySeconds(AdType adType, AdMediator mediator) =>
        GetDoubleValue(Internal, "fullscreen_artificial_dismiss_extra_delay_seconds", 5, TypeFilter(adType), MediatorFilter(mediator));

    public static IReadOnlyList<string> GetEventsMandatory(IReadOnlyList<string> usual) =>
        GetStringValue(Internal, "events_mandatory", null)?.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? usual;

    public static double GetEventsSamplingRatio(double usual) => GetDoubleValue(Internal, "events_sampling_ratio", usual);

    static string? MediatorFilter(AdMediator mediator) => mediator == AdMediator.NONE ? null : $"med_{mediator}";
}
