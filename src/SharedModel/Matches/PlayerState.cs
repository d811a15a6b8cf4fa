using ProtoBuf;

namespace Kinloft.Common;

[ProtoContract]
public class PlayerStateBase
{
    [ProtoMember(1)] public virtual int UserId { get; set; }
    [ProtoMember(2)] public virtual int Score { get; set; }
    [ProtoMember(3)] public virtual int? ScoreForAward { get; set; }
    [ProtoMember(4)] public virtual bool HasHiddenGame { get; set; }
    [ProtoMember(5)] public virtual DateTime? LastNudgeDate { get; set; }
    [ProtoMember(6)] public virtual List<int> Scores { get; set; } = [];
    [ProtoMember(7)] public virtual List<CustomStatistic> CustomStatistics { get; set; } = [];
    [ProtoMember(8)] public virtual List<CommodityCredit> Awards { get; set; } = [];
    [ProtoMember(9)] public virtual PlayerType PlayerType { get; set; }

    /// Returns a copy with only the data that a list of matches shows. The copy shares the Awards list.
    public virtual PlayerStateBase GetDataForList() => new()
    {
        UserId = UserId,
        Score = Score,
        HasHiddenGame = HasHiddenGame,
        Awards = Awards,
        PlayerType = PlayerType,
    };
}

[ProtoContract]
public class ScoreRange
{
    [ProtoMember(1)] public virtual int Min { get; set; }
    [ProtoMember(2)] public virtual int Max { get; set; }
}
