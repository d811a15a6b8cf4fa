using ProtoBuf;

namespace Kinloft.Common.ResourceGeneration;

/// Produces resources at regular intervals until it is full and the player has to collect them.
[ProtoContract]
[ProtoInclude(100000 + PassiveResourceGeneratorTypes.Unknown, typeof(UnknownPassiveResourceGenerator))]
[ProtoInclude(100000 + PassiveResourceGeneratorTypes.LinearCommodity, typeof(LinearCommodityResourceGenerator))]
public class PassiveResourceGenerator
{
    [ProtoMember(1)] public TimeSpan Interval { get; set; }

    /// Time after which the generator is full.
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

    /// Returns what the generator has produced, or null if that is nothing. A negative number of intervals counts as 0.
    public List<LineItemAdjustmentDto>? Calculate(long elapsedIntervals)
    {
        var quantity = (int)(Math.Max(elapsedIntervals, 0) * Rate);
        return quantity == 0 ? null : [new() { CommodityKey = CommodityKey, Quantity = quantity }];
    }
}

/// Calculates produced resources, with the same result on client and server.
public interface IDeterministicPassiveResourceCalculator
{
    List<LineItemAdjustmentDto>? Calculate(long elapsedIntervals);
}

public static class PassiveResourceCalculatorHelpers
{
    /// Returns the number of complete intervals since the epoch, up to the capacity, or -1 before the epoch. Without an epoch the generator is full.
    public static long GetElapsedIntervals(PassiveResourceGenerator config, DateTime now, DateTime? epoch)
    {
        if (config.Interval == TimeSpan.Zero) return 0;
        var full = config.Capacity.Ticks / config.Interval.Ticks;
        return epoch is null ? full : Math.Min(now.GetInterval(epoch.Value, config.Interval), full);
    }

    /// Returns the time since the current interval began, or zero if the generator is full.
    public static TimeSpan GetTimeElapsedInInterval(PassiveResourceGenerator config, DateTime now, DateTime? epoch)
    {
        if (config.Interval == TimeSpan.Zero || epoch is null || now >= epoch + config.Capacity) return TimeSpan.Zero;
        return now - now.GetStartOfEpochInterval(epoch.Value, config.Interval);
    }
}
