using Kinloft.Client.Services;
using Kinloft.Common.PhoneAuthentication;

namespace Hollyrest;

/// Keeps the message that has come to the player's phone, until its code has done what it is for.
public class TextMessages : Component
{
    public string? Code { get; private set; }

    public override void OnCreate() => this.Listen<TextMessageEvent>(message => Code = message.Code);

    public void Clear() => Code = null;
}
