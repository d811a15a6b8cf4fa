using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Dtos;

namespace Verrow.Common.Ads;

/// Today's wishes of the neighbours, which hang on the noticeboard at the garden gate.
[ProtoContract]
public class NoticeboardResponse
{
    [ProtoMember(1)] public List<WishDto>? Wishes { get; set; }

    /// Time at which new wishes replace these.
    [ProtoMember(2)] public DateTime End { get; set; }
}

[ProtoContract]
public class WishDto
{
    [ProtoMember(1)] public ProfileDto? Neighbour { get; set; }

    /// In the player's language.
    [ProtoMember(2)] public string? Text { get; set; }

    [ProtoMember(3)] public int Done { get; set; }
    [ProtoMember(4)] public int Count { get; set; }
    [ProtoMember(5)] public LineItemAdjustmentDto? Reward { get; set; }
    [ProtoMember(6)] public WishState State { get; set; }

    /// Link to the screen where the player can fulfil the wish, such as "NurseryScreen", or to the inbox once the wish is fulfilled.
    [ProtoMember(7)] public string? Link { get; set; }
}

public enum WishState
{
    Open,

    /// The player has fulfilled the wish, but the letter with the reward hasn't arrived yet.
    Granted,

    /// The letter with the reward is in the inbox.
    Thanked,

    /// The player has taken the reward.
    Paid,
}
