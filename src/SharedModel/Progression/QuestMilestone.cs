using System.Globalization;
using ProtoBuf;

namespace Kinloft.Common.Quests;

/// A reward for reaching RequiredValue. If RequiredValueMax is higher, the record stands for one milestone at each value up to it.
[ProtoContract]
public class QuestMilestone
{
    [ProtoMember(1)] public string? Id { get; set; }
    [ProtoMember(2)] public int RequiredValue { get; set; }
    [ProtoMember(3)] public List<LineItemAdjustmentDto>? CommodityRewards { get; set; }
    [ProtoMember(4)] public int RequiredValueMax { get; set; }

    /// Iterator of a milestone without a range of values.
    public const int NoIterator = -1;

    public static List<(string Key, int RequiredValue)> GetMilestoneIteratorKeyAndRequiredValue(QuestMilestone milestone)
    {
        var (first, last) = (milestone.RequiredValue, milestone.RequiredValueMax);
        return first < last
            ? [.. Enumerable.Range(0, last - first + 1).Select(number => ($"{milestone.Id}.{number}", first + number))]
            : [(milestone.Id ?? "", first)];
    }

    /// Splits a key at its last dot, as ids may contain dots themselves.
    public static (string? Key, int Iterator) GetMilestoneKeyAndIteratorFromIteratorKey(string? milestoneIteratorKey)
    {
        if (string.IsNullOrEmpty(milestoneIteratorKey)) return (null, NoIterator);
        var dot = milestoneIteratorKey.LastIndexOf('.');
        return dot > 0 && int.TryParse(milestoneIteratorKey.AsSpan(dot + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? (milestoneIteratorKey[..dot], number)
            : (milestoneIteratorKey, NoIterator);
    }
}
