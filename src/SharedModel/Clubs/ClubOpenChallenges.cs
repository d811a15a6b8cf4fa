using ProtoBuf;

namespace Kinloft.Common.ClubOpenChallenge.Dto;

[ProtoContract]
public class ClubOpenChallengesResponse
{
    [ProtoMember(1)] public List<ClubOpenChallengeDto>? Challenges { get; set; }
}

/// A member's open challenge, which another member can accept.
[ProtoContract]
public class ClubOpenChallengeDto
{
    [ProtoMember(1)] public int UserId { get; set; }
    [ProtoMember(2)] public DateTime CreationTime { get; set; }
    [ProtoMember(3)] public DateTime ExpirationTime { get; set; }
}
