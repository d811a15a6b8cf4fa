using System.Net;

namespace Hollyrest;

/// The system's proxy, bypassed for the server on this computer, which it can't reach.
sealed class LocalBypassProxy(IWebProxy prescribed) : IWebProxy
{
    public ICredentials? Credentials { get => prescribed.Credentials; set => prescribed.Credentials = value; }

    public bool IsBypassed(Uri address) => address.IsLoopback || prescribed.IsBypassed(address);
    public Uri? GetProxy(Uri address) => IsBypassed(address) ? null : prescribed.GetProxy(address);
}
