using System.Collections;
using Aldervane.Core;

namespace Aldervane;

/// Sends requests to the publisher's services from a routine.
/// All packages use this class, so that nothing about the player or the device is sent without consent.
public static class AldervaneWebRequest
{
    /// Whether the player has consented to requests; null until the player decides. The game's own server needs no consent.
    public static bool? IsAllowed => CommonConfig.GetConfig().Services is null ? true : CorePackage.ConsentApi?.IsDataCollectionAllowed;

    /// Waits for the address of the services and for the player's consent, then sends the request; prepare can add headers and a body.
    /// If the player refuses, nothing is sent and onEnd gets null.
    public static IEnumerator Send(
        string method, FormattableString path, Action<WebRequest?> onEnd, Action<WebRequest>? prepare = null, double timeoutSeconds = 45)
    {
        yield return Wait.Until(static () => CommonConfig.GetConfig().HasServices && IsAllowed is not null);
        if (IsAllowed == false)
        {
            onEnd(null);
            yield break;
        }
        using var request = new WebRequest(method, CommonConfig.GetConfig().AddressOf(path));
        prepare?.Invoke(request);
        yield return request.Send(timeoutSeconds);
        onEnd(request);
    }
}
