using System.Globalization;
using System.Text.RegularExpressions;

namespace Aldervane.Torvane;

/// Reads tests as people write them, a command a line:
///   tap TARGET     once it is there
///   expect TARGET  is there, and isn't tapped
///   gone TARGET    isn't there any more
///   type TEXT      into the field that was tapped last
///   wait SECONDS
///   shot FILE      what the window shows
///   test FILE      the lines in there
/// A target is a name, the words on it, or a path as the log tells it; `ItemButton #3` is the third of them.
/// Whatever else the hands know has its own word, and other lines are for the console.
public static partial class TestLines
{
    /// For something to appear.
    const float Patience = 60;

    /// For what consists of many taps.
    const float LongPatience = 1800;

    public static TorvaneTest Read(string name, IEnumerable<string> lines)
    {
        var test = new TorvaneTest { Name = name };
        foreach (string line in lines)
            if (line.Trim() is { Length: > 0 } text && text[0] != '#') test.AddCommand(ToCommand(text), null);
        return test;
    }

    public static TorvaneTest Load(string file) => Read(Path.GetFileNameWithoutExtension(file), File.ReadLines(file));

    public static TorvaneCommand ToCommand(string line)
    {
        string[] words = line.Split(' ', 2);
        string rest = words.ElementAtOrDefault(1) ?? "";
        return words[0] switch
        {
            "tap" => At(rest, new ClickElementCommand()),
            "expect" => At(rest, new AwaitObjectActiveCommand()),
            "gone" => At(rest, new AwaitObjectInactiveCommand()),
            "type" => new PopulateInputFieldCommand { CommandData = rest },
            "wait" when float.TryParse(rest, CultureInfo.InvariantCulture, out float seconds) => new WaitCommand { Timeout = seconds },
            "shot" => new TakeScreenShotCommand { CommandData = rest },
            "test" when rest.Length > 0 => new ExecuteTestCommand { TestNameToExecute = rest },
            var word when TorvaneCommand.Hands?.Knows(word) == true => new CustomMethodCommand { CommandData = $"{word};{rest}", Timeout = LongPatience },
            _ => new CheatCommand { CommandData = line },
        };
    }

    static TorvaneCommand At(string target, TorvaneCommand command)
    {
        var place = Place().Match(target);
        command.TargetText = place.Success ? target[..place.Index] : target;
        command.TargetIndex = place.Success ? int.Parse(place.Groups[1].Value, CultureInfo.InvariantCulture) : 0;
        command.Timeout = Patience;
        return command;
    }

    /// The line again, for a log: what is typed may be a secret.
    public static string Describe(TorvaneCommand command) => command switch
    {
        ClickElementCommand => $"tap {Target(command)}",
        AwaitObjectActiveCommand => $"expect {Target(command)}",
        AwaitObjectInactiveCommand => $"gone {Target(command)}",
        PopulateInputFieldCommand => "type …",
        WaitCommand => string.Create(CultureInfo.InvariantCulture, $"wait {command.Timeout}"),
        TakeScreenShotCommand => $"shot {command.CommandData}",
        ExecuteTestCommand => $"test {command.TestNameToExecute}",
        CustomMethodCommand method => $"{method.MethodName} {method.Arguments}".TrimEnd(),
        CheatCommand => string.Join(' ', (command.CommandData ?? "").Split(' ').Select(static word => DebugMenu.IsSecret(word) ? "…" : word)),
        _ => $"{command.CommandName} {command.TargetDisplayName}".TrimEnd(),
    };

    static string Target(TorvaneCommand command) =>
        command.TargetText is not { } text ? command.TargetDisplayName : command.TargetIndex == 0 ? text : $"{text} #{command.TargetIndex}";

    [GeneratedRegex(@" #(\d{1,6})$")] private static partial Regex Place();
}
