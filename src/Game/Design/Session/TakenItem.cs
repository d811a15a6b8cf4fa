namespace Hollyrest;

/// What a second press has taken out of its slot, and how it comes back.
public sealed record TakenItem(Spawner Spawner, Action PutBack);
