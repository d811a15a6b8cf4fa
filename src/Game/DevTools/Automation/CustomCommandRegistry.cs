namespace Aldervane.Torvane;

/// What the game's views can do for a test, each by a word.
public static class CustomCommandRegistry
{
    static readonly Dictionary<string, Action<string[]>> handlers = [];

    /// A later one of the same name takes the place of the earlier.
    public static void RegisterCommand(string name, Action<string[]> handler) => handlers[name.ToLowerInvariant()] = handler;

    public static bool Knows(string command) => handlers.ContainsKey(Split(command).Verb);

    public static bool ExecuteCommand(string command) => TryToExecuteCommand(command);

    /// False when nobody can do it, or it went wrong.
    public static bool TryToExecuteCommand(string command)
    {
        Output.Info($"TORVANE: Attempting to execute custom command [{command}]");
        var (verb, arguments) = Split(command);
        if (!handlers.TryGetValue(verb, out var handler))
        {
            Output.Error($"TORVANE: No command handler for verb [{verb}] was found");
            return false;
        }
        try
        {
            handler(arguments);
            return true;
        }
        catch (Exception exception)
        {
            Output.Error($"TORVANE: Error executing custom command [{verb}]: {exception}");
            return false;
        }
    }

    static (string Verb, string[] Arguments) Split(string command)
    {
        string[] words = command.Trim().Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return words.Length == 0 ? ("", []) : (words[0].ToLowerInvariant(), words[1..]);
    }
}

/// A class of the game that has such commands.
public interface ICustomTestCommandProvider
{
    void RegisterCustomTestCommands();
}
