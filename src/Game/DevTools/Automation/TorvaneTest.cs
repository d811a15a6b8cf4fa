namespace Aldervane.Torvane;

/// A list of commands, and how to play them.
public sealed class TorvaneTest
{
    double previousCommandTime = Loop.UnscaledNow;

    public static event Action<TorvaneTest, TorvaneCommand>? OnCommandRecorded;

    public string Name { get; set; } = "";

    /// Commands as they are stored, without their classes. InstantiateCommands restores them into Commands.
    public List<TorvaneCommand>? SerializedCommands { get; set; } = [];
    public List<TorvaneCommand> Commands { get; } = [];

    /// Whether the pauses between commands are recorded, too.
    public bool RecordWaits { get; set; }

    // Settings for recording: whether targets are identified by button labels or by list index, and the least time between clicks in seconds.
    public bool PreferButtonLabelClicks { get; set; } = true;
    public bool PreferIndexedCollectionTargeting { get; set; }
    public float MinSecondsBetweenClicks { get; set; } = 0.81f;

    public string? SceneName { get; set; }

    public bool IsPublicWrite { get; set; }

    /// Path for the summary. The screenshot of a failure is saved beside it.
    public string? OutputFilename { get; set; }

    public int TestRepeatCount { get; set; } = 1;
    public bool IsUnwrapped { get; set; }

    public static TorvaneTest Instantiate() => new();

    public void InstantiateCommands()
    {
        Commands.Clear();
        if (SerializedCommands is not null) Commands.AddRange(SerializedCommands.Select(TorvaneCommand.Instantiate));
    }

    public void AddCommand(TorvaneCommandType type) => AddCommand(TorvaneCommand.CreateCommand(type), null);
    public void AddTest() => AddCommand(new ExecuteTestCommand { Timeout = 1 }, null);
    public void AddAssertion() => AddCommand(new AssertCommand { Timeout = 1 }, null);

    public void AddCommand(TorvaneCommand command, Camera? camera)
    {
        if (RecordWaits) Commands.Add(new WaitCommand { Timeout = (float)(Loop.UnscaledNow - previousCommandTime) });
        if (camera is not null) command.CameraName = camera.Name;
        Commands.Add(command);
        previousCommandTime = Loop.UnscaledNow;
        TorvaneRecorder.Instance?.PruneRedundantCommands(Commands);
        OnCommandRecorded?.Invoke(this, command);
    }

    public void RemoveCommand(int index) => Commands.RemoveAt(index);
}

/// Base class for a recorder of tests, which can remove redundant commands. The game has no recorder.
public class TorvaneRecorder : Component
{
    public static TorvaneRecorder? Instance { get; protected set; }
    public virtual void PruneRedundantCommands(List<TorvaneCommand> commands) { }
}
