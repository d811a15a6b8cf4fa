using System.Text.Json.Serialization;
using ProtoBuf;

namespace Kinloft.Common.AddressBook;

// Logs show messages as JSON. Other people's numbers are left out of it.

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
