namespace Hollyrest.Backend.Neighbours;

/// Planned action of a neighbour. Only the feature that has planned it knows what About means.
sealed record ScheduledAction(string Kind, int Neighbour, DateTime Due, string? About);
