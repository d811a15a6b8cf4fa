namespace Aldervane.Analytics.Services.Funnel;

/// A way through several screens, whose steps are counted.
public interface IFunnel
{
    string FlowName { get; }
    void IncrementOrder();
}

/// Knows on which way the player is. Every screen that is told under its name is a step.
public sealed class FunnelTrackingService
{
    public IFunnel? CurrentFunnel { get; set; }

    internal void TellOfScreen(string? flowName)
    {
        if (!string.IsNullOrEmpty(flowName) && flowName == CurrentFunnel?.FlowName) CurrentFunnel.IncrementOrder();
    }
}
