using System.Text.Json.Serialization;
using ProtoBuf;

namespace Kinloft.Common.AddressBook;

// Messages are logged as JSON, so JsonIgnore keeps other people's phone numbers out of the logs.

/// Asks which of the device's contacts play.
[ProtoContract]
public class SynchronizeRequest : Request
{
    [ProtoMember(1), JsonIgnore] public List<string>? PhoneNumbers { get; set; }
}

[ProtoContract]
public class SynchronizeResponse
{
    [ProtoMember(1), JsonIgnore] public Dictionary<string, int>? PhoneNumbersToUserIds { get; set; }
}
