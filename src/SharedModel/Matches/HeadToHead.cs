using ProtoBuf;

namespace Kinloft.Common;

/// Statistics about the matches between two players.
[ProtoContract]
public abstract class PvPCustomStatDto
{
    [ProtoMember(1)] public DateTime? CreationDate { get; set; }
    [ProtoMember(2)] public long TotalPlayed { get; set; }

    /// Returns the same statistics from the opponent's point of view.
    public PvPCustomStatDto GetInverted()
    {
        var inverted = Invert();
        (inverted.CreationDate, inverted.TotalPlayed) = (CreationDate, TotalPlayed);
        return inverted;
    }

    public abstract PvPCustomStatDto Invert();
}

[ProtoContract]
public class BiggestBlowoutStatDto : PvPCustomStatDto
{
    [ProtoMember(101)] public int Month { get; set; }
    [ProtoMember(102)] public int Score { get; set; }
    [ProtoMember(103)] public int OpponentScore { get; set; }

    public override PvPCustomStatDto Invert() => new BiggestBlowoutStatDto { Month = Month, Score = OpponentScore, OpponentScore = Score };
}

[ProtoContract]
public class ClosestGameStatDto : PvPCustomStatDto
{
    [ProtoMember(101)] public int Month { get; set; }
    [ProtoMember(102)] public int Score { get; set; }
    [ProtoMember(103)] public int OpponentScore { get; set; }

    public override PvPCustomStatDto Invert() => new ClosestGameStatDto { Month = Month, Score = OpponentScore, OpponentScore = Score };
}

[ProtoContract]
public class CloseGamesStatDto : PvPCustomStatDto
{
    [ProtoMember(101)] public long Count { get; set; }

    public override PvPCustomStatDto Invert() => this;
}
