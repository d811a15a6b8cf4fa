using System.Text.Json.Serialization;
using ProtoBuf;

namespace Kinloft.Common.PhoneAuthentication;

// Messages are logged as JSON, so JsonIgnore keeps phone numbers and codes out of the logs.

/// Asks for a code by text message to link a phone number.
[ProtoContract]
public class AuthenticateRequest : Request
{
    /// The dialling code without its plus sign.
    [ProtoMember(1)] public string? CountryCode { get; set; }

    [ProtoMember(2), JsonIgnore] public string? PhoneNumber { get; set; }
}

[ProtoContract]
public class VerifyRequest : Request
{
    [ProtoMember(1), JsonIgnore] public string? Code { get; set; }
}

/// Simulates the text message with the verification code, since there is no real telephone network.
[ProtoContract, ServerEventData]
public class TextMessageEvent
{
    [ProtoMember(1), JsonIgnore] public string? Code { get; set; }
}
