using Kinloft.Client.Services;
using Kinloft.Common.PhoneAuthentication;

namespace Hollyrest;

/// Holds the verification code from the latest text message until it has been used.
public class TextMessages : Component
{
    public string? Code { get; private set; }

    public override void OnCreate() => this.Listen<TextMessageEvent>(message => Code = message.Code);

    public void Clear() => Code = null;
}
