namespace Aldervane.Torvane;

/// Distinguishes why a request has failed: the server wasn't reached (network error), or it has refused the request (HTTP error).
public static class WebRequestCompat
{
    public static bool IsAnyErrorCompat(this WebRequest request) => request.IsNetworkErrorCompat() || request.IsHttpErrorCompat();
    public static bool IsNetworkErrorCompat(this WebRequest request) => request.Result == WebResult.ConnectionError;
    public static bool IsHttpErrorCompat(this WebRequest request) => request.Result == WebResult.ProtocolError;
}
