using Kinloft.Common.Modules.Buffs;
using ProtoBuf;

namespace Kinloft.Client.Services;

/// A player's buffs as they are kept between runs.
[ProtoContract]
public class PersistentBuffsSet
{
    [ProtoMember(1)] public List<UserBuffDto>? PersistedBuffs { get; set; }
}
