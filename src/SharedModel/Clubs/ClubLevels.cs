using Kinloft.Common.Enums;
using ProtoBuf;

namespace Kinloft.Common.Modules.Clubs;

/// Perks of the clubs by level.
[ProtoContract]
public class ClubsPerksDto
{
    [ProtoMember(1)] public Dictionary<int, ClubLevelDto>? Levels { get; set; }
}

[ProtoContract]
public class ClubLevelDto
{
    [ProtoMember(1)] public int Level { get; set; }
    [ProtoMember(2)] public string? Description { get; set; }

    /// Points that a club needs for this level.
    [ProtoMember(3)] public int ClubPoints { get; set; }

    [ProtoMember(4)] public List<ClubPerkDto>? Perks { get; set; }
}

[ProtoContract]
public class ClubPerkDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public string? Description { get; set; }
    [ProtoMember(4)] public ClubPerkFlags Flags { get; set; }
    [ProtoMember(5)] public string? Icon { get; set; }
    [ProtoMember(6)] public string? PerkKey { get; set; }
    [ProtoMember(7)] public int Quantity { get; set; }
}
