namespace Aldervane.Torvane;

// Classes for the kinds of commands. They do nothing themselves: ITestDriver carries them out, except for ExecuteTestCommand, which the test runner plays.

public class AwaitObjectActiveCommand : TorvaneCommand
{
    public AwaitObjectActiveCommand() => CommandType = TorvaneCommandType.AwaitObjectActive;
    public override string CommandName => "Await Enabled";
}

public class AwaitObjectInactiveCommand : TorvaneCommand
{
    public AwaitObjectInactiveCommand() => CommandType = TorvaneCommandType.AwaitObjectInactive;
    public override string CommandName => "Await Disabled";
}

public class AwaitObjectStationaryCommand : TorvaneCommand
{
    public AwaitObjectStationaryCommand() => CommandType = TorvaneCommandType.AwaitObjectStationary;
    public override string CommandName => "Await Stationary";
}

public class ClickElementCommand : TorvaneCommand
{
    public ClickElementCommand() => CommandType = TorvaneCommandType.ClickElement;
    public override string CommandName => "Click";
}

public class ClickTextElementCommand : TorvaneCommand
{
    public ClickTextElementCommand() => CommandType = TorvaneCommandType.ClickTextElement;
    public override string CommandName => "Click Labeled Object";
    public override string TargetDisplayName => $"Text \"{TargetText}\"{(TargetIndex >= 1 ? $" index {TargetIndex}" : "")}";
}

public class PopulateInputFieldCommand : TorvaneCommand
{
    public PopulateInputFieldCommand() => CommandType = TorvaneCommandType.PopulateInputField;
    public override string CommandName => $"Type {CommandData}";
}

/// Pause that lasts as long as its Timeout.
public class WaitCommand : TorvaneCommand
{
    public WaitCommand() => CommandType = TorvaneCommandType.Wait;
    public override string CommandName => "Wait";
}

/// Runs another test, which fails or passes as this command.
public class ExecuteTestCommand : TorvaneCommand
{
    public ExecuteTestCommand() => CommandType = TorvaneCommandType.ExecuteTest;
    public override string CommandName => $"Execute Test {TestNameToExecute}";

    /// Name of the test that contains this command.
    public string? ParentName { get; set; }
}

public class BeginDragElementCommand : TorvaneCommand
{
    public BeginDragElementCommand() => CommandType = TorvaneCommandType.BeginDrag;
    public override string CommandName => "Drag";
}

public class DropCommand : TorvaneCommand
{
    public DropCommand() => CommandType = TorvaneCommandType.Drop;
    public override string CommandName => "Drop";
}

public class DragToPosition : TorvaneCommand
{
    public DragToPosition() => CommandType = TorvaneCommandType.DragToPosition;
    public override string CommandName => "Drag";
}

public class DragSliderCommand : TorvaneCommand
{
    public DragSliderCommand() => CommandType = TorvaneCommandType.DragSlider;
    public override string CommandName => "Slider";
}

/// Runs a line of the console.
public class CheatCommand : TorvaneCommand
{
    public CheatCommand() => CommandType = TorvaneCommandType.CheatCommand;
    public override string CommandName => $"Cheat \"{CommandData}\"";
}

public class ClickNativeTextElementCommand : TorvaneCommand
{
    public ClickNativeTextElementCommand() => CommandType = TorvaneCommandType.ClickNativeTextElement;
    public override string CommandName => $"Click Native Text \"{TargetText}\"";
}

public class ClickNativeCloseOverlayCommand : TorvaneCommand
{
    public ClickNativeCloseOverlayCommand() => CommandType = TorvaneCommandType.ClickNativeCloseOverlay;
    public override string CommandName => "Click Native Close Overlay";
}

public class CustomObjectCommand : TorvaneCommand
{
    public CustomObjectCommand() => CommandType = TorvaneCommandType.CustomObjectCommand;
    public override string CommandName => "Custom Object Command";
}

/// Command without a class of its own. CommandData has its name, a semicolon and its arguments.
public class CustomMethodCommand : TorvaneCommand
{
    public CustomMethodCommand() => CommandType = TorvaneCommandType.CustomMethodCommand;
    public override string CommandName => $"Invoke {MethodName}";
    public string? MethodName => CommandData?.Split(';', 2)[0];
    public string Arguments => CommandData?.Split(';', 2).ElementAtOrDefault(1) ?? "";
}

public class AssertCommand : TorvaneCommand
{
    public AssertCommand() => CommandType = TorvaneCommandType.AssertCommand;
    public override string CommandName => $"Assert {CommandData}";
}

public class ValidateTextCommand : TorvaneCommand
{
    public ValidateTextCommand() => CommandType = TorvaneCommandType.ValidateText;
    public override string CommandName => "Analyze Text Value";
}

public class TakeScreenShotCommand : TorvaneCommand
{
    public TakeScreenShotCommand() => CommandType = TorvaneCommandType.TakeScreenShot;
    public override string CommandName => $"Take Screenshot \"{CommandData}\"";
}

public class PublishVariableCommand : TorvaneCommand
{
    public PublishVariableCommand() => CommandType = TorvaneCommandType.PublishVariable;
}
