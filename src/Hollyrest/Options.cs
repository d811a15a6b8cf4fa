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
          --size    the window's size in pixels; without it, the window suits the monitor
          --shot    saves what the window shows, then quits
          --after   how many seconds the window has been open by then, or more if the game isn't there yet, --do isn't done or something still moves (2)
          --do      a step of a test, such as "tap Design", or a line for the developers' console, such as "screen StylesScreen", once the game is loaded;
                    may repeat. The first that fails ends the game
          --summary where to write how the test went; the picture of a failure lies beside it
          --extra   what a test, or the run that it belongs to, asks for by this name; may repeat
          --led     with the tutorial, which otherwise leaves those alone who are here to do something
          --api     begins only what calls to the server need, and opens the console with some to try
          --debug   with the developers' tools: the console, its log in the terminal, and templates that change as soon as they are saved.
                    --do, --summary, --extra, --led, --api and a folder whose clock was put ahead bring them along; pictures are without
                    version and frame rate; release builds have none
          --tracking_payload
                    where the player comes from, for the publisher
          --data    where the player's files lie; with folders of their own, several games run beside each other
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
