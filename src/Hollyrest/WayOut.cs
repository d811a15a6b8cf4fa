using System.Net;

namespace Hollyrest;

/// The proxy that the system prescribes. It can't reach the server on this computer, which needs none.
sealed class WayOut(IWebProxy prescribed) : IWebProxy
{
    public ICredentials? Credentials { get => prescribed.Credentials; set => prescribed.Credentials = value; }

    public bool IsBypassed(Uri address) => address.IsLoopback || prescribed.IsBypassed(address);
    public Uri? GetProxy(Uri address) => IsBypassed(address) ? null : prescribed.GetProxy(address);
}
