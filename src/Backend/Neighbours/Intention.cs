namespace Hollyrest.Backend.Neighbours;

/// What a neighbour is going to do. About what, only the feature knows that planned it.
sealed record Intention(string Kind, int Neighbour, DateTime Due, string? About);
