namespace Aldervane.Torvane;

/// A list of commands, and how to play them.
public sealed class TorvaneTest
{
    double previousCommandTime = Loop.UnscaledNow;

    public static event Action<TorvaneTest, TorvaneCommand>? OnCommandRecorded;

    public string Name { get; set; } = "";

    /// As they are stored: their classes come back with InstantiateCommands.
    public List<TorvaneCommand>? SerializedCommands { get; set; } = [];
    public List<TorvaneCommand> Commands { get; } = [];

    /// Whether the pauses between commands are recorded, too.
    public bool RecordWaits { get; set; }

    // How it is recorded: by the words on buttons, or by the place in a list, and how far apart, in seconds.
    public bool PreferButtonLabelClicks { get; set; } = true;
    public bool PreferIndexedCollectionTargeting { get; set; }
    public float MinSecondsBetweenClicks { get; set; } = 0.81f;

    /// In which it begins.
    public string? SceneName { get; set; }

    /// Whether others may change it.
    public bool IsPublicWrite { get; set; }

    /// Where the summary goes, and beside it the picture of a failure.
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

/// Takes out what a recording has too much of. The game has none.
public class TorvaneRecorder : Component
{
    public static TorvaneRecorder? Instance { get; protected set; }
    public virtual void PruneRedundantCommands(List<TorvaneCommand> commands) { }
}
