using Kinloft.Common;
using ProtoBuf;
using Verrow.Common.Dtos;

namespace Verrow.Common.Ads;

/// The board at the garden gate, where neighbours say what they wish for today.
[ProtoContract]
public class NoticeboardResponse
{
    [ProtoMember(1)] public List<WishDto>? Wishes { get; set; }

    /// When others hang there.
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

    /// Where in the game it can be granted, or how it was thanked for: "NurseryScreen".
    [ProtoMember(7)] public string? Link { get; set; }
}

public enum WishState
{
    Open,

    /// The letter with the reward is still to come.
    Granted,

    /// It lies in the inbox.
    Thanked,

    /// The player has taken the reward.
    Paid,
}
