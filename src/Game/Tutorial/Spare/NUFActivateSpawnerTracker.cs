namespace Hollyrest;

/// Starts to report the filled slots of the garden to analytics.
public sealed class NUFActivateSpawnerTracker() : NUFAction(static _ => NUFManager.Instance?.ActivateSpawnerTracker());
