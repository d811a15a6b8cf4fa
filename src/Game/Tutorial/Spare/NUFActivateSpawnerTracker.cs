namespace Hollyrest;

/// Tells from now on how many places of the garden are filled.
public sealed class NUFActivateSpawnerTracker() : NUFAction(static _ => NUFManager.Instance?.ActivateSpawnerTracker());
