using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.LumbrelSpawner;

namespace Verrow.Common.Challenge;

public static class EventEnums
{
    public enum EventType
    {
        Default = 0,
        All = 1,
        Daily = 1000,
        Classic = 1001,
        Grand = 1002,
        Series = 1003,
        Bonus = 1004,
        Clubs = 1005,
        Coop = 1006,
        SubmitChallenges = 1007,
        SeasonPass = 1008,
    }

    public enum EventClimate
    {
        Default = 0,
        Arid = 1000,
        Tropical = 1001,
        Temperate = 1002,
    }
}

/// A challenge as the server keeps it.
[ProtoContract]
public class ChallengeRecordDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public bool Enabled { get; set; }
    [ProtoMember(4)] public DateTime Start { get; set; }
    [ProtoMember(5)] public DateTime End { get; set; }
    [ProtoMember(6)] public string? Scene { get; set; }
    [ProtoMember(7)] public string? Image { get; set; }
    [ProtoMember(8)] public string? Location { get; set; }
    [ProtoMember(9)] public string? Description { get; set; }
    [ProtoMember(10)] public string? Climate { get; set; }

    /// A value of EventType.
    [ProtoMember(11)] public int Type { get; set; }

    [ProtoMember(12)] public string? Color { get; set; }
    [ProtoMember(13)] public List<LineItemAdjustmentDto>? Prizes { get; set; }

    /// Rewards for taking part.
    [ProtoMember(14)] public List<LineItemAdjustmentDto>? Rewards { get; set; }

    [ProtoMember(15)] public List<LumbrelSpawnerDto>? Spawners { get; set; }

    /// The rules that an entry must keep, by id.
    [ProtoMember(16)] public List<int>? Restrictions { get; set; }

    [ProtoMember(17)] public string? RoomRenderUrl { get; set; }
    [ProtoMember(18)] public string? FeedImageUrl { get; set; }
    [ProtoMember(19)] public List<string>? Keywords { get; set; }
}

[ProtoContract]
public class GetChallengeRecordResponse
{
    [ProtoMember(1)] public ChallengeRecordDto? ChallengeRecord { get; set; }
}

[ProtoContract]
public class GetChallengeRecordsByIdsResponse
{
    [ProtoMember(1)] public List<ChallengeRecordDto>? ChallengeRecords { get; set; }
}

/// A rule that requires an entry to contain at least a given number of matching items.
[ProtoContract]
public class RestrictionConfigDto
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public string? Name { get; set; }
    [ProtoMember(3)] public bool Enabled { get; set; }
    [ProtoMember(4)] public DateTime? Start { get; set; }
    [ProtoMember(5)] public DateTime? End { get; set; }

    /// A mask of EnvFlags.
    [ProtoMember(6)] public int Env { get; set; }

    [ProtoMember(7)] public int Count { get; set; }
    [ProtoMember(8)] public RestrictionRules? Rules { get; set; }
}

/// Criteria that an item has to meet in order to match. An empty list accepts every item.
[ProtoContract]
public class RestrictionRules
{
    [ProtoMember(1)] public List<int>? Colors { get; set; }
    [ProtoMember(2)] public List<int>? Categories { get; set; }
    [ProtoMember(3)] public List<int>? ItemTypes { get; set; }
    [ProtoMember(4)] public List<int>? Traits { get; set; }
    [ProtoMember(5)] public List<int>? Styles { get; set; }
    [ProtoMember(6)] public List<int>? Materials { get; set; }
    [ProtoMember(7)] public List<int>? Patterns { get; set; }
    [ProtoMember(8)] public List<int>? Climates { get; set; }
}
