using Kinloft.Common;
using ProtoBuf;

namespace Verrow.Common.TopEntries;

/// The best entries of several challenges.
[ProtoContract]
public class TopEntriesResponse
{
    [ProtoMember(1)] public Dictionary<string, TopUserEntriesDto>? Entries { get; set; }
}

/// The best entries of one challenge.
[ProtoContract]
public class TopUserEntriesDto
{
    [ProtoMember(1)] public List<TopUserEntryDto>? Entries { get; set; }
    [ProtoMember(2)] public DateTime? LastModified { get; set; }
}

[ProtoContract]
public class TopUserEntryDto
{
    [ProtoMember(1)] public string? EntryId { get; set; }
    [ProtoMember(2)] public string? ChallengeName { get; set; }

    /// Holds "{SIZE}" where the wanted size in pixels goes.
    [ProtoMember(3)] public string? ImageUrl { get; set; }

    [ProtoMember(4)] public UserPicture? UserPicture { get; set; }
    [ProtoMember(5)] public string? UserName { get; set; }
    [ProtoMember(6)] public int UserLevel { get; set; }
    [ProtoMember(7)] public int UserId { get; set; }
    [ProtoMember(8)] public float Score { get; set; }
}
