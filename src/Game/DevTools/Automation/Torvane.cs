namespace Aldervane.Torvane;

/// The agent that plays the game as a test: a list of commands, somebody who carries them out, and what came of it.
public static class Torvane
{
    public const string Version = "7.2.3";
}
