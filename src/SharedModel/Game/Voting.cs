using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Dtos;
using Verrow.Common.Entry;
using Verrow.Common.Inventory;

namespace Verrow.Common.Vote;

/// One round of voting.
[ProtoContract]
public class GetVotingPairsResponse
{
    /// Entries of all pairs in a row: the first two are the first pair.
    [ProtoMember(1)] public List<EntryResultDto>? Entries { get; set; }

    /// The author of each entry, in the same order.
    [ProtoMember(2)] public List<ProfileDto>? Profiles { get; set; }

    /// Time until which voting isn't rewarded, because the player has reached the daily cap. Null while it is rewarded.
    [ProtoMember(3)] public DateTime? TemporalCapEndTime { get; set; }

    /// Rewards for completing the round.
    [ProtoMember(4)] public List<LineItemAdjustmentDto>? Rewards { get; set; }
}

[ProtoContract]
public class SubmitVoteRequest : Request
{
    /// Votes on all pairs of the round, in their order.
    [ProtoMember(1)] public List<SubmitVoteDto>? VotingPairs { get; set; }

    [ProtoMember(2)] public string? Analytics { get; set; }
    [ProtoMember(3)] public AnalyticsEventDto? AnalyticsData { get; set; }
}

[ProtoContract]
public class SubmitVoteResponse
{
    [ProtoMember(2)] public VerrowInventoryResponse? Transaction { get; set; }
    [ProtoMember(3)] public bool CapValidationIsHit { get; set; }
    [ProtoMember(4)] public DateTime? CapValidationEndTime { get; set; }

    /// Number of rewarded rounds since the cap was last reset.
    [ProtoMember(5)] public int CapVotingRounds { get; set; }
}

/// Every vote cast on one entry, and the scores that the server's stores hold of it.
[ProtoContract]
public class GetAllVotesForUserEntryResponse
{
    [ProtoMember(1)] public string? EntryId { get; set; }
    [ProtoMember(2)] public List<GetVoteForUserEntryResponse>? Votes { get; set; }
    [ProtoMember(3)] public double? DynamoScore { get; set; }
    [ProtoMember(4)] public double EstimatedFinalScore { get; set; }
    [ProtoMember(5)] public double FinalStarScore { get; set; }
    [ProtoMember(6)] public double? RedisScore { get; set; }
}

[ProtoContract]
public class GetVoteForUserEntryResponse
{
    [ProtoMember(1)] public string? VoterUserId { get; set; }
    [ProtoMember(2)] public string? VoteResult { get; set; }
}

[ProtoContract]
public class GetAllVotesResponse
{
    [ProtoMember(1)] public Dictionary<string, Dictionary<string, Dictionary<string, List<string>>>>? Entries { get; set; }
}
