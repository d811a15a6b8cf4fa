namespace Hollyrest.Backend;

/// Random numbers for everything that chance decides. Tests replace them with reproducible ones.
public static class Luck
{
    public static Random Dice { get; set; } = Random.Shared;
}
