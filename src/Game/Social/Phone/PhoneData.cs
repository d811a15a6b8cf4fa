namespace Hollyrest;

/// A number as the player has typed it, and its country's code.
public sealed record PhoneData(string Country, string Phone);
