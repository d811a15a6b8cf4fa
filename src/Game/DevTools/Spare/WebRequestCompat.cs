namespace Aldervane.Torvane;

/// Tells why there was no answer: nobody was there, or he didn't want to.
public static class WebRequestCompat
{
    public static bool IsAnyErrorCompat(this WebRequest request) => request.IsNetworkErrorCompat() || request.IsHttpErrorCompat();
    public static bool IsNetworkErrorCompat(this WebRequest request) => request.Result == WebResult.ConnectionError;
    public static bool IsHttpErrorCompat(this WebRequest request) => request.Result == WebResult.ProtocolError;
}
