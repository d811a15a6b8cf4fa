using ProtoBuf;

namespace Kinloft.Common.PhoneAuthentication;

/// Asks for a code by text message to link a phone number.
[ProtoContract]
public class AuthenticateRequest : Request
{
    /// The dialling code without its plus sign.
    [ProtoMember(1)] public string? CountryCode { get; set; }

    [ProtoMember(2)] public string? PhoneNumber { get; set; }
}

[ProtoContract]
public class VerifyRequest : Request
{
    [ProtoMember(1)] public string? Code { get; set; }
}
