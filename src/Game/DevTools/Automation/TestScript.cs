using System.Globalization;
using System.Text.RegularExpressions;

namespace Aldervane.Torvane;

/// Parser for tests in text form, with a command in each line:
///   tap TARGET     waits for the target, then taps it
///   expect TARGET  waits for the target
///   gone TARGET    waits until the target is gone
///   still TARGET   waits until the target has stopped moving
///   says TARGET = TEXT  waits until a label of the target has this text
///   type TEXT      types into the text field that has the focus
///   drag TARGET    presses the target and holds it until the next `drop TARGET`
///   pull TARGET to 0.5 0.9  drags the target to this point of the window, in fractions from the lower left
///   slide TARGET to 0.8  sets a slider, from 0 to 1
///   wait SECONDS
///   shot FILE      saves a screenshot
///   test FILE      runs another test
///   call TARGET = METHOD  calls a method of one of the target's components, without arguments
///   publish NAME = MEMBER  stores the present value of a member, such as `GlobalData.Level`, in a variable
///   assert SUM = SUM  waits until a comparison holds, such as `assert GlobalData.Level = before + 1`
/// A target is the name of an object, a text on it, or its path in the log; `ItemButton #3` is the third match. ITestDriver may know further commands. All
/// other lines go to the console, and lines that begin with # are comments.
public static partial class TestScript
{
    /// Timeout in seconds of commands that have a target, and of `assert`.
    const float DefaultTimeout = 60;

    /// Timeout in seconds of commands that ITestDriver adds, which may consist of many taps.
    const float CustomCommandTimeout = 1800;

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
            "still" => At(rest, new AwaitObjectStationaryCommand()),
            "says" when Given().Match(rest) is { Success: true } parts => At(parts, new ValidateTextCommand()),
            "drag" => At(rest, new BeginDragElementCommand()),
            "drop" => At(rest, new DropCommand()),
            "pull" when ToPositionPattern().Match(rest) is { Success: true } parts => At(parts,
                new DragToPosition { LocalPosition = new(Number(parts, 2), Number(parts, 3), 0) }),
            "slide" when ToPositionPattern().Match(rest) is { Success: true } parts => At(parts, new DragSliderCommand()),
            "call" when Given().Match(rest) is { Success: true } parts => At(parts, new CustomObjectCommand()),
            "publish" when Given().Match(rest) is { Success: true } => new PublishVariableCommand { CommandData = rest },
            "assert" => new AssertCommand { CommandData = rest, Timeout = DefaultTimeout },
            "type" => new PopulateInputFieldCommand { CommandData = rest },
            "wait" when float.TryParse(rest, CultureInfo.InvariantCulture, out float seconds) => new WaitCommand { Timeout = seconds },
            "shot" => new TakeScreenShotCommand { CommandData = rest },
            "test" when rest.Length > 0 => new ExecuteTestCommand { TestNameToExecute = rest },
            var word when TorvaneCommand.Driver?.HasCommand(word) == true =>
                new CustomMethodCommand { CommandData = $"{word};{rest}", Timeout = CustomCommandTimeout },
            _ => new CheatCommand { CommandData = line },
        };
    }

    static TorvaneCommand At(Match parts, TorvaneCommand command)
    {
        command.CommandData = parts.Groups[2].Value;
        return At(parts.Groups[1].Value, command);
    }

    static float Number(Match parts, int group) => float.TryParse(parts.Groups[group].Value, CultureInfo.InvariantCulture, out float number) ? number : 0;

    static TorvaneCommand At(string target, TorvaneCommand command)
    {
        var place = Place().Match(target);
        command.TargetText = place.Success ? target[..place.Index] : target;
        command.TargetIndex = place.Success ? int.Parse(place.Groups[1].Value, CultureInfo.InvariantCulture) : 0;
        command.Timeout = DefaultTimeout;
        return command;
    }

    /// Formats a command as a line for the log. Typed text and account keys are masked.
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
        AwaitObjectStationaryCommand => $"still {Target(command)}",
        ValidateTextCommand => $"says {Target(command)} = {command.CommandData}",
        BeginDragElementCommand => $"drag {Target(command)}",
        DropCommand => $"drop {Target(command)}",
        DragToPosition => string.Create(CultureInfo.InvariantCulture, $"pull {Target(command)} to {command.LocalPosition.X} {command.LocalPosition.Y}"),
        DragSliderCommand => $"slide {Target(command)} to {command.CommandData}",
        CustomObjectCommand => $"call {Target(command)} = {command.CommandData}",
        PublishVariableCommand => $"publish {command.CommandData}",
        AssertCommand => $"assert {command.CommandData}",
        _ => $"{command.CommandName} {command.TargetDisplayName}".TrimEnd(),
    };

    static string Target(TorvaneCommand command) =>
        command.TargetText is not { } text ? command.TargetDisplayName : command.TargetIndex == 0 ? text : $"{text} #{command.TargetIndex}";

    [GeneratedRegex(@" #(\d{1,6})$")] private static partial Regex Place();
    [GeneratedRegex("^(.+?) = (.+)$")] private static partial Regex Given();
    [GeneratedRegex(@"^(.+) to ([\d.]+)(?: ([\d.]+))?$")] private static partial Regex ToPositionPattern();
}
