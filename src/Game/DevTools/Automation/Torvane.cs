namespace Aldervane.Torvane;

/// The automation agent, which plays scripted tests in the game.
public static class Torvane
{
    public const string Version = "7.2.3";
}
