using System.Text.Json.Serialization;
using ProtoBuf;

namespace Kinloft.Common.PhoneAuthentication;

// Logs show messages as JSON. Numbers and codes are left out of it.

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

/// What comes to a phone that is to be linked.
[ProtoContract, ServerEventData]
public class TextMessageEvent
{
    [ProtoMember(1), JsonIgnore] public string? Code { get; set; }
}
