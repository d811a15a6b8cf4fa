using System.Globalization;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;
using Aldervane.Ads.Config;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Managers;

/// Downloads forecasts of what the main mediator's ads are worth in the player's country, and caches them for some hours.
public sealed class RtbAdUnitsLoader(IEngineFacade engineFacade, ICorrowinPlayerPrefs playerPrefs, QuillmarshConfig config)
{
    const string AdUnitsKey = "XKW.Ads.RTB.AdUnits", LastDownloadKey = "XKW.Ads.RTB.LastDownload";

    /// Empty until there is an answer.
    public IReadOnlyDictionary<string, Waterfall> AdUnits { get; private set; } = new Dictionary<string, Waterfall>();

    bool IsFresh => playerPrefs.AgeOf(LastDownloadKey)?.TotalHours <= config.QuillmarshCacheRefreshIntervalHours;

    public void LoadAdUnits(IReadOnlyList<string> adUnitIds, string? country)
    {
        if (IsFresh && Waterfall.Parse(playerPrefs.GetString(AdUnitsKey)) is var cached && adUnitIds.All(id => id.Length == 0 || cached.ContainsKey(id)))
            AdUnits = cached;
        else if (CommonConfig.GetConfig().ApiKey is not { Length: > 0 } apiKey)
            XKWLogger.LogWarning("Cannot obtain Quillmarsh forecasts due to missing API key.");
        else engineFacade.StartRoutine(AldervaneWebRequest.Send("GET", AddressOf(apiKey, adUnitIds, country), Take, request =>
        {
            request.Headers["Authorization"] = $"Bearer {config.QuillmarshAuthToken}";
            request.Headers["X-Quillmarsh-Signature"] = GenerateRequestSignature(apiKey, adUnitIds, config.QuillmarshSignatureSecret ?? "");
        }, config.QuillmarshRequestTimeoutSeconds));
    }

    internal static string GenerateRequestSignature(string apiKey, IEnumerable<string> adUnitIds, string secretKey) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(
            Encoding.UTF8.GetBytes(secretKey), Encoding.UTF8.GetBytes(string.Join(':', adUnitIds.Order(StringComparer.Ordinal).Append(apiKey)))));

    static FormattableString AddressOf(string apiKey, IReadOnlyList<string> adUnitIds, string? country)
    {
        string units = string.Join('&', adUnitIds.Select(static (_, i) => $"adUnitId={{{i + 1}}}"));
        return string.IsNullOrEmpty(country)
            ? FormattableStringFactory.Create($"/v2/product/{{0}}/ad-units?{units}", [apiKey, .. adUnitIds])
            : FormattableStringFactory.Create($"/v2/product/{{0}}/ad-units?{units}&country={{{adUnitIds.Count + 1}}}", [apiKey, .. adUnitIds, country]);
    }

    void Take(WebRequest? answer)
    {
        if (answer is not { Result: WebResult.Success, Text: { Length: > 0 } json })
        {
            XKWLogger.LogWarning("Failed to download adUnits from Quillmarsh.");
            return;
        }
        AdUnits = Waterfall.Parse(json);
        playerPrefs.SetString(AdUnitsKey, json);
        playerPrefs.SetString(LastDownloadKey, Loop.UtcNow.ToString(CultureInfo.InvariantCulture));
    }
}
