using System.Collections;
using System.Numerics;

namespace Aldervane.Torvane;

/// Carries out the commands of tests: taps and types as a player would, and also runs lines of the console and reads the game's state. Without an
/// implementation, commands do nothing.
public interface ITestDriver
{
    /// Runs a command. Progress and failure are reported on the command itself.
    IEnumerator Do(TorvaneCommand command);

    /// Whether this is the name of a custom command, which has no class of its own.
    bool HasCommand(string method);

    /// Whether the command can run before the game is ready, because the game may never get ready without it.
    bool CanRunBeforeReady(TorvaneCommand command) => false;
}

/// One step of a test: what to do, and to what.
public class TorvaneCommand
{
    static readonly Dictionary<TorvaneCommandType, Func<TorvaneCommand?>> customCommandCreators = [];

    double startTime;

    public static ITestDriver? Driver { get; set; }

    /// Loop.UnscaledNow at the last tap.
    public static double TimeOfLastClick { get; set; }

    // ---- properties that are stored ----

    public string? TargetPath { get; set; }
    public string? TargetText { get; set; }
    public HierarchyPath? TargetHierarchyPath { get; set; }

    /// Timeout in seconds, rounded to a tenth.
    public float Timeout { get; set => field = (float)Math.Round(value, 1); } = 30;

    public TorvaneCommandType CommandType { get; set; }

    /// Argument of the command, such as the text to type, a line for the console, the file of a screenshot, or a method with its arguments.
    public string? CommandData { get; set; }

    public string? TargetAutomationId { get; set; }

    /// Index of the target among all matches, from 1 on; 0 for none.
    public int TargetIndex { get; set; }

    public string? TargetNamedTag { get; set; }
    public bool AwaitTargetStationary { get; set; }
    public bool AwaitTargetVisible { get; set; } = true;

    /// Whether a failure of this command fails the test.
    public bool IsRequired { get; set; } = true;

    public string? ImageId { get; set; }
    public string? TestIdToExecute { get; set; }
    public string? TestNameToExecute { get; set; }
    public Vector3 LocalPosition { get; set; }
    public string? OriginalTargetName { get; set; }
    public bool StrictTargeting { get; set; }
    public string? CameraName { get; set; }
    public bool RestartAppBeforeThisCommand { get; set; }
    public bool SuppressFpsCollection { get; set; }
    public bool AutoCloseNativePopups { get; set; } = true;

    /// Reaction to a failure: the test skips some commands, or ends as passed. Setting one of the two resets the other.
    public int NumberOfCommandsToSkipOnFailure
    {
        get;
        set
        {
            field = value;
            if (value != 0) SucceedImmediatelyOnFailure = false;
        }
    }

    /// <inheritdoc cref="NumberOfCommandsToSkipOnFailure"/>
    public bool SucceedImmediatelyOnFailure
    {
        get;
        set
        {
            field = value;
            if (value) NumberOfCommandsToSkipOnFailure = 0;
        }
    }

    // ---- state while it runs ----

    public event Action<TorvaneCommand, TorvaneCommandStatus>? OnStatusChanged;
    public event Action<string, SceneObject?>? OnProgressChanged;

    public string? ProgressMessage { get; private set; }

    /// Command through which another test runs this one, if any. The game never sets it.
    public TorvaneCommand? Parent { get; set; }
    public int Index { get; set; } = -1;

    public TorvaneCommandStatus Status
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnStatusChanged?.Invoke(this, value);
        }
    }

    public virtual void HandleNativeCommandResult(bool succeeded) => Status = succeeded ? TorvaneCommandStatus.Success : TorvaneCommandStatus.Failure;

    public virtual string CommandName => "";

    public virtual string TargetDisplayName =>
        (TargetAutomationId is { Length: > 0 } ? "Automation Tagged" + Original
        : TargetNamedTag is { Length: > 0 } ? $"Named Tag \"{TargetNamedTag}\"{Original}"
        : TargetHierarchyPath is { Depth: > 0 } ? $"Hierarchy Path {TargetHierarchyPath}"
        : TargetPath is { Length: > 0 } ? $"Path {TargetPath}"
        : TargetText is { Length: > 0 } ? $"Element labeled \"{TargetText}\""
        : "") + (TargetIndex >= 1 ? $" at collection index {TargetIndex}" : "");

    string Original => string.IsNullOrEmpty(OriginalTargetName) ? "" : $" ({OriginalTargetName})";

    public virtual bool IsUserInteraction => true;

    public virtual IEnumerator Execute() => Driver?.Do(this) ?? Enumerable.Empty<object>().GetEnumerator();

    public void PrepareToExecute() => startTime = Loop.UnscaledNow;
    public float ElapsedRunDuration => (float)(Loop.UnscaledNow - startTime);

    public void SetProgressMessage(string message, SceneObject? target)
    {
        ProgressMessage = message;
        OnProgressChanged?.Invoke(message, target);
    }

    public void LogFailureReason(string message) => SetProgressMessage(message, null);

    // ---- making and copying ----

    public static TorvaneCommand CreateCommand(TorvaneCommandType type) => type switch
    {
        TorvaneCommandType.AwaitObjectActive => new AwaitObjectActiveCommand(),
        TorvaneCommandType.AwaitObjectInactive => new AwaitObjectInactiveCommand(),
        TorvaneCommandType.ClickElement => new ClickElementCommand(),
        TorvaneCommandType.ClickTextElement => new ClickTextElementCommand(),
        TorvaneCommandType.PopulateInputField => new PopulateInputFieldCommand(),
        TorvaneCommandType.Wait => new WaitCommand(),
        TorvaneCommandType.AwaitObjectStationary => new AwaitObjectStationaryCommand(),
        TorvaneCommandType.ExecuteTest => new ExecuteTestCommand(),
        TorvaneCommandType.BeginDrag => new BeginDragElementCommand(),
        TorvaneCommandType.Drop => new DropCommand(),
        TorvaneCommandType.CheatCommand => new CheatCommand(),
        TorvaneCommandType.ClickNativeTextElement => new ClickNativeTextElementCommand(),
        TorvaneCommandType.ClickNativeCloseOverlay => new ClickNativeCloseOverlayCommand(),
        TorvaneCommandType.DragSlider => new DragSliderCommand(),
        TorvaneCommandType.CustomObjectCommand => new CustomObjectCommand(),
        TorvaneCommandType.CustomMethodCommand => new CustomMethodCommand(),
        TorvaneCommandType.AssertCommand => new AssertCommand(),
        TorvaneCommandType.DragToPosition => new DragToPosition(),
        TorvaneCommandType.ValidateText => new ValidateTextCommand(),
        TorvaneCommandType.TakeScreenShot => new TakeScreenShotCommand(),
        TorvaneCommandType.PublishVariable => new PublishVariableCommand(),
        _ => new(),
    };

    /// Registers a factory for stored commands of this type, in place of their usual class.
    public static void RegisterCustomCommandCreator(TorvaneCommandType type, Func<TorvaneCommand?> creator) => customCommandCreators[type] = creator;

    public TorvaneCommand Instantiate() => Instantiate(this);

    /// Restores a stored command as an instance of the class for its type.
    public static TorvaneCommand Instantiate(TorvaneCommand command)
    {
        var typed = customCommandCreators.GetValueOrDefault(command.CommandType)?.Invoke() ?? CreateCommand(command.CommandType);
        Clone(command, typed);
        return typed;
    }

    /// Returns a copy as a plain TorvaneCommand, the form in which tests store commands.
    public TorvaneCommand ToSerializableBase()
    {
        var stored = new TorvaneCommand();
        Clone(this, stored);
        stored.Parent = null;
        return stored;
    }

    public static void Clone(TorvaneCommand from, TorvaneCommand to)
    {
        (to.TargetPath, to.Timeout, to.TargetHierarchyPath, to.TargetText) = (from.TargetPath, from.Timeout, from.TargetHierarchyPath, from.TargetText);
        (to.CommandData, to.CommandType, to.TargetAutomationId, to.TargetIndex) =
            (from.CommandData, from.CommandType, from.TargetAutomationId, from.TargetIndex);
        (to.TargetNamedTag, to.AwaitTargetStationary, to.AwaitTargetVisible) = (from.TargetNamedTag, from.AwaitTargetStationary, from.AwaitTargetVisible);
        (to.IsRequired, to.ImageId, to.TestIdToExecute, to.TestNameToExecute) = (from.IsRequired, from.ImageId, from.TestIdToExecute, from.TestNameToExecute);
        (to.LocalPosition, to.OriginalTargetName) = (from.LocalPosition, from.OriginalTargetName);
        (to.StrictTargeting, to.CameraName) = (from.StrictTargeting, from.CameraName);
        (to.RestartAppBeforeThisCommand, to.SuppressFpsCollection) = (from.RestartAppBeforeThisCommand, from.SuppressFpsCollection);
        to.AutoCloseNativePopups = from.AutoCloseNativePopups;
        to.NumberOfCommandsToSkipOnFailure = from.NumberOfCommandsToSkipOnFailure;
        to.SucceedImmediatelyOnFailure = from.SucceedImmediatelyOnFailure;
        (to.Index, to.Parent) = (from.Index, from.Parent);
    }
}
