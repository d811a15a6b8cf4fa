using Kinloft.Common.PlayerXp;
using ProtoBuf;

namespace Verrow.Common.Dtos;

/// A player level. Its own two properties aren't serialised, only the inherited ones.
[ProtoContract]
public class VerrowXpLevelDto : PlayerXpLevelDto
{
    public DateTime? Start { get; set; }
    public bool Enabled { get; set; }
}
