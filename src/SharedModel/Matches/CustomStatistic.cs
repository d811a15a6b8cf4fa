using ProtoBuf;

namespace Kinloft.Common;

/// A value that a match reports, and how it is aggregated into the player's statistics.
[ProtoContract]
public class CustomStatistic
{
    public CustomStatistic() { }

    public CustomStatistic(string name, long value, AggregationMethod aggregationMethod) =>
        (Name, Value, AggregationMethod) = (name, value, aggregationMethod);

    [ProtoMember(1)] public string? Name { get; set; }
    [ProtoMember(2)] public long Value { get; set; }
    [ProtoMember(3)] public AggregationMethod AggregationMethod { get; set; }
    [ProtoMember(4)] public Condition Condition { get; set; }

    public static CustomStatistic Add(string name, long value) => new(name, value, AggregationMethod.Add);
    public static CustomStatistic Min(string name, long value) => new(name, value, AggregationMethod.Min);
    public static CustomStatistic Max(string name, long value) => new(name, value, AggregationMethod.Max);
    public static CustomStatistic Set(string name, long value) => new(name, value, AggregationMethod.Set);

    /// Aggregates the value into the player's statistics. Returns true if the result equals the value or, with Add, has changed.
    public bool Update(Stats stats)
    {
        switch (AggregationMethod)
        {
            case AggregationMethod.Add:
                stats.Increment(Name!, Value);
                return Value != 0;
            case AggregationMethod.Min:
                return stats.SetMin(Name!, Value) == Value;
            case AggregationMethod.Max:
                return stats.SetMax(Name!, Value) == Value;
            case AggregationMethod.Set:
                stats.Set(Name!, Value);
                return true;
            default:
                return false;
        }
    }
}

public enum AggregationMethod
{
    Add,
    Min,
    Max,
    Set,
}

/// Moment at which a statistic is counted.
public enum Condition
{
    GameOver,
    GameComplete,
    Win,
    TurnOver,
}
