namespace Aldervane.Torvane;

/// Passes the cheat commands of tests to the game.
public static class TorvaneCheatCommandInterop
{
    /// Runs a line of the console. Returns false if the command is unknown or fails.
    public static Func<string, bool>? CheatCommandHandler { get; set; }

    /// Handshake for cheats that take several frames: they set WaitForCheatToFinish when they begin and CheatFinished when they are done, and the test waits in
    /// between.
    public static bool WaitForCheatToFinish { get; set; }
    /// <inheritdoc cref="WaitForCheatToFinish"/>
    public static bool CheatFinished { get; set; }

    public static void UseTorvane() => CheatCommandHandler = CustomCommandRegistry.ExecuteCommand;
}
