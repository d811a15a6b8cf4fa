using System.Globalization;
using System.Text.Json;

namespace Aldervane.Attribution;

/// Install tracker that reports to the game's own server instead of an attribution service. The server responds with a conversion value.
public sealed class ServerInstallTracker : IInstallTracker
{
    readonly Dictionary<string, string> session = [];
    Action<int>? onConversionValueChanged;

    public void Start(string appToken, bool isProduction, Action<int> onConversionValueChanged)
    {
        this.onConversionValueChanged = onConversionValueChanged;
        Post("start", new Dictionary<string, string> { ["app"] = appToken, ["sandbox"] = $"{!isProduction}" });
    }

    public void Track(string eventToken, IReadOnlyDictionary<string, string> parameters) => Post(eventToken, parameters);
    public void AddSessionParameter(string key, string value) => session[key] = value;
    public void SetPushToken(string token) => Post("push", new Dictionary<string, string> { ["token"] = token });
    public void SetDataSharing(bool isAllowed) => Post("sharing", new Dictionary<string, string> { ["allowed"] = $"{isAllowed}" });

    /// Does nothing: there is no tracking across apps here, so there is no permission to ask for.
    public void RequestTrackingPermission(Action<TrackingPermission> answer) { }

    void Post(string call, IReadOnlyDictionary<string, string> parameters)
    {
        byte[] body = JsonSerializer.SerializeToUtf8Bytes(new { call, session, parameters }, JsonSerializerOptions.Web);
        AldervaneServiceFactory.GetService<IEngineFacade>().StartRoutine(AldervaneWebRequest.Send("POST", $"/installs", Take, request =>
        {
            request.Headers["Content-Type"] = "application/json";
            request.Body = body;
        }));
    }

    void Take(WebRequest? answer)
    {
        if (answer?.Result != WebResult.Success || !int.TryParse(answer.Text, CultureInfo.InvariantCulture, out int value)) return;
        onConversionValueChanged?.Invoke(value);
    }
}
