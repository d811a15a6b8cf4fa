namespace Kinloft.Common.Modules.TreeClimb;

/// What happens after too many losses.
public enum LossConsequenceType
{
    Unknown,
    ResetProgress,
    Cooldown,
}

/// Tells what it costs not to wait.
public interface ICooldownBypassCalculator
{
    int CalculateCost(TimeSpan timeRemaining, int baseCost);
}

public class FlatCooldownBypassCalculator : ICooldownBypassCalculator
{
    public int CalculateCost(TimeSpan timeRemaining, int baseCost) => baseCost;
}

/// So much for every minute that is left.
public class LinearCooldownBypassCalculator : ICooldownBypassCalculator
{
    public int CalculateCost(TimeSpan timeRemaining, int baseCost) => (int)Math.Ceiling(timeRemaining.TotalMinutes * baseCost);
}
