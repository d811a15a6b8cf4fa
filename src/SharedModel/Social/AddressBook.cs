using ProtoBuf;

namespace Kinloft.Common.AddressBook;

/// Asks which of the device's contacts play.
[ProtoContract]
public class SynchronizeRequest : Request
{
    [ProtoMember(1)] public List<string>? PhoneNumbers { get; set; }
}

[ProtoContract]
public class SynchronizeResponse
{
    [ProtoMember(1)] public Dictionary<string, int>? PhoneNumbersToUserIds { get; set; }
}
