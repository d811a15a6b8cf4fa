using Kinloft.Common.PlayerXp;
using ProtoBuf;

namespace Verrow.Common.Dtos;

/// A level of the player. Only what it shares with its base travels.
[ProtoContract]
public class VerrowXpLevelDto : PlayerXpLevelDto
{
    public DateTime? Start { get; set; }
    public bool Enabled { get; set; }
}
