using System.Globalization;
using ProtoBuf;

namespace Kinloft.Common.Quests;

/// A reward on the way. With a higher maximum it stands for one milestone at each value up to there.
[ProtoContract]
public class QuestMilestone
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public int RequiredValue { get; set; }
    [ProtoMember(3)] public List<LineItemAdjustmentDto>? CommodityRewards { get; set; }
    [ProtoMember(4)] public int RequiredValueMax { get; set; }

    /// Stands for a milestone without a number of its own.
    public const int NoIterator = -1;

    public static List<(string Key, int RequiredValue)> GetMilestoneIteratorKeyAndRequiredValue(QuestMilestone milestone)
    {
        var (first, last) = (milestone.RequiredValue, milestone.RequiredValueMax);
        return first < last
            ? [.. Enumerable.Range(0, last - first + 1).Select(number => ($"{milestone.Id}.{number}", first + number))]
            : [(milestone.Id ?? "", first)];
    }

    /// An id may have dots of its own: the number stands after the last.
    public static (string? Key, int Iterator) GetMilestoneKeyAndIteratorFromIteratorKey(string? milestoneIteratorKey)
    {
        if (string.IsNullOrEmpty(milestoneIteratorKey)) return (null, NoIterator);
        var dot = milestoneIteratorKey.LastIndexOf('.');
        return dot > 0 && int.TryParse(milestoneIteratorKey.AsSpan(dot + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? (milestoneIteratorKey[..dot], number)
            : (milestoneIteratorKey, NoIterator);
    }
}
