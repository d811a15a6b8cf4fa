using System.Globalization;
using Stage;

namespace Hollyrest;

/// The parsed command line.
sealed record Options((int Width, int Height)? Size, Screenshot? Shot, IReadOnlyList<string> Commands, string? Summary,
    bool IsLed, bool HasTools, bool IsForCalls, string? Data, string? Link)
{
    public const string Usage = """
        Hollyrest [--size WIDTHxHEIGHT] [--shot FILE [--after SECONDS]] [--do "COMMAND"] [--summary FILE] [--extra NAME=VALUE]
                  [--led | --api] [--debug] [--data FOLDER] [--tracking_payload ID] [hollyrest://LINK]
          --size    size of the window in pixels; by default, it suits the monitor
          --shot    saves a picture of the window, then quits
          --after   minimum of seconds before that picture (default 2). It also waits until the game has loaded, --do is done and nothing moves
          --do      runs a command once the game has loaded: a step of a test, such as "tap Design", or a command of the developers' console, such as
                    "screen StylesScreen". May be repeated; the game ends after the first command that fails
          --summary file for the result of the commands; a failure's picture is saved beside it
          --extra   value that a test can read by its name; may be repeated
          --led     with the tutorial, which --do and --api otherwise switch off
          --api     starts only what calls to the server need, and opens the console with some to try
          --debug   with the developers' tools: the console, its log in the terminal, and templates that are reloaded when they are saved.
                    --do, --summary, --extra, --led, --api and a folder whose clock was put ahead include them. Pictures don't show version and frame
                    rate. Release builds have no tools
          --tracking_payload
                    campaign through which the player has found the game, for the publisher
          --data    folder for the player's files; with different folders, several games can run at the same time
        """;

    public static bool TryRead(string[] args, out Options options)
    {
        (int, int)? size = null;
        bool isLed = false, hasTools = false, isForCalls = false;
        string? shot = null, data = null, link = null, summary = null;
        double after = 2;
        List<string> commands = [];
        options = null!;
        for (int i = 0; i < args.Length; i++)
        {
            if (args[i].StartsWith("hollyrest://", StringComparison.OrdinalIgnoreCase))
            {
                link = args[i];
                continue;
            }
            if (args[i] is "--led" or "--api" or "--debug")
            {
                hasTools = true;
                isLed |= args[i] == "--led";
                isForCalls |= args[i] == "--api";
                continue;
            }
            string value = i + 1 < args.Length ? args[i + 1] : "";
            bool understood = args[i] switch
            {
                "--size" => (size = ReadSize(value)) is not null,
                "--shot" => (shot = value).Length > 0,
                "--after" => double.TryParse(value, CultureInfo.InvariantCulture, out after) && after >= 0,
                "--do" => BuildSettings.IsDebugBuild && Keep(commands, value),
                "--summary" => (summary = value).Length > 0,
                "--extra" => value.IndexOf('=') > 0,
                "--data" => (data = value).Length > 0,
                "--tracking_payload" => value.Length > 0,
                _ => false,
            };
            if (!understood)
            {
                Console.Error.WriteLine($"\"{args[i]} {value}\" isn't understood.\n{Usage}");
                return false;
            }
            hasTools |= args[i] is "--do" or "--summary" or "--extra";
            i++;
        }
        options = new(size, shot is null ? null : new(shot, after) { IsReady = static () => GameDriver.IsDone }, commands, summary,
            isLed, hasTools, isForCalls, data, link);
        return true;
    }

    static bool Keep(List<string> commands, string command)
    {
        commands.Add(command);
        return command.Length > 0;
    }

    public static (int Width, int Height)? ReadSize(string text) =>
        text.Split('x') is [var width, var height] && int.TryParse(width, out int w) && int.TryParse(height, out int h) && w > 0 && h > 0 ? (w, h) : null;
}
