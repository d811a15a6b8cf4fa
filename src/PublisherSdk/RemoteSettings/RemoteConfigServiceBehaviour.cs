using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace Aldervane.RemoteConfig;

/// Downloads the publisher's document at the start, unless that has just been done.
public sealed class RemoteConfigServiceBehaviour(IEngineFacade engineFacade, RemoteConfigProvider provider, ICorrowinPlayerPrefs playerPrefs)
    : AbstractServiceBehaviour(engineFacade), IRemoteConfigProcessor
{
    const string LastDownloadKey = "XKW.Config.LastDownload";
    const double DefaultFreshnessMinutes = 60;

    double configFreshness = DefaultFreshnessMinutes;

    /// Whether the last download is at most configFreshness minutes old. False if the clock was set back since.
    bool IsFresh => playerPrefs.AgeOf(LastDownloadKey)?.TotalMinutes <= configFreshness;

    public override int Priority() => 9000;

    public void ProcessRemoteConfig(JsonElement document) =>
        configFreshness = document.Read("general", "config_freshness", DefaultFreshnessMinutes, least: double.Epsilon);

    public override void OnStart()
    {
        if (playerPrefs.GetString(LastDownloadKey) is { Length: > 0 } kept && !DateTime.TryParse(kept, CultureInfo.InvariantCulture, out _))
            XKWLogger.LogError($"Error while retrieving the last download cached key. {kept}");
        if (IsFresh) provider.RemoteConfigLoaded();
        else EngineFacade.StartRoutine(Fetch());
    }

    IEnumerator Fetch()
    {
        // The changing time parameter keeps HTTP caches from answering.
        FormattableString path = $"/v1/{NativeInfo.GetPackageName()}/{NativeInfo.GetPlatform()}/aldervane_sdk_config.json?time={Loop.UtcNow.Ticks}";
        return AldervaneWebRequest.Send("GET", path, answer =>
        {
            // The player may have refused consent during the download. An empty response is ignored, so that the next start downloads again.
            if (answer is { Result: WebResult.Success, Text: { Length: > 0 } text } && AldervaneWebRequest.IsAllowed != false) Take(text);
            else if (answer is { Result: not WebResult.Success })
                XKWLogger.LogWarning($"Failed to download config file, falling back to cached or default settings. {answer.Error}");
            provider.RemoteConfigLoaded();
        });
    }

    /// Deletes the downloaded settings. The next start downloads them again if the player has given consent.
    public void Forget()
    {
        playerPrefs.DeleteKey(LastDownloadKey);
        Attempt(provider.Forget);
    }

    void Take(string document)
    {
        playerPrefs.SetString(LastDownloadKey, Loop.UtcNow.ToString(CultureInfo.InvariantCulture));
        Attempt(() => provider.Take(document));
    }

    static void Attempt(Action change)
    {
        try { change(); }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            XKWLogger.LogWarning($"Invalid config file - unable to parse config file, falling back to cached or default settings. {exception.Message}");
        }
    }
}
