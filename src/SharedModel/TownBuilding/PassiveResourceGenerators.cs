using ProtoBuf;

namespace Kinloft.Common.ResourceGeneration;

/// Produces something in whole intervals, until nobody has collected for too long.
[ProtoContract]
[ProtoInclude(100000 + PassiveResourceGeneratorTypes.Unknown, typeof(UnknownPassiveResourceGenerator))]
[ProtoInclude(100000 + PassiveResourceGeneratorTypes.LinearCommodity, typeof(LinearCommodityResourceGenerator))]
public class PassiveResourceGenerator
{
    [ProtoMember(1)] public TimeSpan Interval { get; set; }

    /// How long it works before it is full.
    [ProtoMember(2)] public TimeSpan Capacity { get; set; }
}

public static class PassiveResourceGeneratorTypes
{
    public const int Unknown = 0;
    public const int LinearCommodity = 1;
}

/// A kind that this version doesn't know.
[ProtoContract]
public class UnknownPassiveResourceGenerator : PassiveResourceGenerator;

/// Produces the same amount in every interval.
[ProtoContract]
public class LinearCommodityResourceGenerator : PassiveResourceGenerator, IDeterministicPassiveResourceCalculator
{
    [ProtoMember(101)] public string? CommodityKey { get; set; }
    [ProtoMember(102)] public decimal Rate { get; set; }

    /// Before the first interval there are fewer than none, and nothing is taken for them.
    public List<LineItemAdjustmentDto>? Calculate(long elapsedIntervals)
    {
        var quantity = (int)(Math.Max(elapsedIntervals, 0) * Rate);
        return quantity == 0 ? null : [new() { CommodityKey = CommodityKey, Quantity = quantity }];
    }
}

/// Client and server come to the same amounts.
public interface IDeterministicPassiveResourceCalculator
{
    List<LineItemAdjustmentDto>? Calculate(long elapsedIntervals);
}

public static class PassiveResourceCalculatorHelpers
{
    /// How many intervals wait to be collected; -1 before the epoch. A generator without an epoch is full.
    public static long GetElapsedIntervals(PassiveResourceGenerator config, DateTime now, DateTime? epoch)
    {
        if (config.Interval == TimeSpan.Zero) return 0;
        var full = config.Capacity.Ticks / config.Interval.Ticks;
        return epoch is null ? full : Math.Min(now.GetInterval(epoch.Value, config.Interval), full);
    }

    /// How far the present interval is; nothing when the generator is full.
    public static TimeSpan GetTimeElapsedInInterval(PassiveResourceGenerator config, DateTime now, DateTime? epoch)
    {
        if (config.Interval == TimeSpan.Zero || epoch is null || now >= epoch + config.Capacity) return TimeSpan.Zero;
        return now - now.GetStartOfEpochInterval(epoch.Value, config.Interval);
    }
}
