using Kinloft.Common.Modules.Buffs;
using ProtoBuf;

namespace Kinloft.Client.Services;

[ProtoContract]
public class PersistentBuffsSet
{
    [ProtoMember(1)] public List<UserBuffDto>? PersistedBuffs { get; set; }
}
