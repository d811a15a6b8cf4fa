namespace Hollyrest.Backend;

/// Decides what players find and win, and what neighbours think of.
public static class Luck
{
    public static Random Dice { get; set; } = Random.Shared;
}
