namespace Kinloft.Common.Modules.TreeClimb;

/// Consequence of losing too often.
public enum LossConsequenceType
{
    Unknown,
    ResetProgress,
    Cooldown,
}

/// Calculates the price for skipping a cooldown.
public interface ICooldownBypassCalculator
{
    int CalculateCost(TimeSpan timeRemaining, int baseCost);
}

public class FlatCooldownBypassCalculator : ICooldownBypassCalculator
{
    public int CalculateCost(TimeSpan timeRemaining, int baseCost) => baseCost;
}

/// Charges the base cost for every remaining minute.
public class LinearCooldownBypassCalculator : ICooldownBypassCalculator
{
    public int CalculateCost(TimeSpan timeRemaining, int baseCost) => (int)Math.Ceiling(timeRemaining.TotalMinutes * baseCost);
}
