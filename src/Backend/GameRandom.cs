namespace Hollyrest.Backend;

/// Random numbers for everything that chance decides. Tests replace them with reproducible ones.
public static class GameRandom
{
    public static Random Shared { get; set; } = Random.Shared;
}
