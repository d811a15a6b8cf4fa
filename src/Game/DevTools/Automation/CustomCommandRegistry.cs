namespace Aldervane.Torvane;

/// Registry of commands that views of the game offer to tests, by name.
public static class CustomCommandRegistry
{
    static readonly Dictionary<string, Action<string[]>> handlers = [];

    /// Registers a command. Replaces an earlier one of the same name.
    public static void RegisterCommand(string name, Action<string[]> handler) => handlers[name.ToLowerInvariant()] = handler;

    public static bool HasCommand(string command) => handlers.ContainsKey(Split(command).Verb);

    public static bool ExecuteCommand(string command) => TryToExecuteCommand(command);

    /// Returns false if the command is unknown or has thrown an exception.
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

public interface ICustomTestCommandProvider
{
    void RegisterCustomTestCommands();
}
