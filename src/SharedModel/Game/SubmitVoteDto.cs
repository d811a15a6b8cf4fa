using ProtoBuf;

namespace Verrow.Common.Dtos;

/// The player's vote on one pair of entries.
[ProtoContract]
public class SubmitVoteDto
{
    [ProtoMember(1)] public string? EntryIdA { get; set; }
    [ProtoMember(2)] public string? EntryIdB { get; set; }

    /// A value of ConstVoting.
    [ProtoMember(3)] public int Vote { get; set; }
}
