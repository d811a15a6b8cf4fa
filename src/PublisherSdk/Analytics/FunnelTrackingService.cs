namespace Aldervane.Analytics.Services.Funnel;

/// A flow through several screens, whose steps are counted.
public interface IFunnel
{
    string FlowName { get; }
    void IncrementOrder();
}

/// Tracks the flow that the player is in. Every screen event with the flow's name counts as a step.
public sealed class FunnelTrackingService
{
    public IFunnel? CurrentFunnel { get; set; }

    internal void OnScreenTracked(string? flowName)
    {
        if (!string.IsNullOrEmpty(flowName) && flowName == CurrentFunnel?.FlowName) CurrentFunnel.IncrementOrder();
    }
}
