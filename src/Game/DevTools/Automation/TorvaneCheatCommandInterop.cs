namespace Aldervane.Torvane;

/// Joins the cheats of tests with those of the game.
public static class TorvaneCheatCommandInterop
{
    /// Takes a line; false when it can't be done.
    public static Func<string, bool>? CheatCommandHandler { get; set; }

    /// A cheat that takes several frames sets the first when it begins, and the second when it is done.
    public static bool WaitForCheatToFinish { get; set; }
    /// <inheritdoc cref="WaitForCheatToFinish"/>
    public static bool CheatFinished { get; set; }

    public static void UseTorvane() => CheatCommandHandler = CustomCommandRegistry.ExecuteCommand;
}
