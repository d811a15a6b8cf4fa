using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class ActiveTournamentsResponse
{
    [ProtoMember(1)] public List<TournamentDto>? ActiveTournaments { get; set; }
}

[ProtoContract]
public class TournamentHistoryResponse
{
    [ProtoMember(1)] public List<TournamentHistoryDto>? TournamentHistory { get; set; }
}

[ProtoContract]
public class TournamentEntryRequest
{
    [ProtoMember(1)] public string? TournamentId { get; set; }
    [ProtoMember(2)] public int UserId { get; set; }
    [ProtoMember(3)] public string? GameId { get; set; }

    /// The entry price that the player was shown: its currency, and its amount in ExpectedEntryCost.
    [ProtoMember(4)] public string? ExpectedEntryCommodityKey { get; set; }

    [ProtoMember(5)] public decimal? ExpectedEntryCost { get; set; }
    [ProtoMember(7)] public bool IncentivizedVideoOverrideCost { get; set; }
}

[ProtoContract]
public class TournamentsFilter
{
    [ProtoMember(1)] public TournamentType Type { get; set; }
    [ProtoMember(3)] public int? Count { get; set; }
}

[ProtoContract]
public class TournamentInviteRequest : Request
{
    public TournamentInviteRequest() { }

    public TournamentInviteRequest(List<int> userIds, string tournamentId) => (UserIds, TournamentId) = (userIds, tournamentId);

    [ProtoMember(1)] public List<int>? UserIds { get; set; }
    [ProtoMember(2)] public string? TournamentId { get; set; }
}
