using System.Collections;
using Aldervane.Core;

namespace Aldervane;

/// An exchange with one of the publisher's services, as a step of a routine.
/// There is no other way to them, so nobody else learns anything of the player or his device unasked.
public static class AldervaneWebRequest
{
    /// Whether the services may be asked; null as long as the player hasn't said. The game's own server is nobody else.
    public static bool? IsAllowed => CommonConfig.GetConfig().Services is null ? true : CorePackage.ConsentApi?.IsAgreed;

    /// Begins once it is known where the services answer and that they may be asked, and gives up when they take too long.
    /// Who wants to say more than the path prepares the request. Against the player's will there is no request, and null for an answer.
    public static IEnumerator Send(
        string method, FormattableString path, Action<WebRequest?> onEnd, Action<WebRequest>? prepare = null, double longestSeconds = 45)
    {
        yield return Wait.Until(static () => CommonConfig.GetConfig().HasServices && IsAllowed is not null);
        if (IsAllowed == false)
        {
            onEnd(null);
            yield break;
        }
        using var request = new WebRequest(method, CommonConfig.GetConfig().AddressOf(path));
        prepare?.Invoke(request);
        yield return request.Send(longestSeconds);
        onEnd(request);
    }
}
