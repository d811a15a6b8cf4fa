using Aldervane.Torvane;
using Stage;

public class CommandTests : StageTest
{
    [Theory]
    [InlineData(1.25f, 1.2f)]
    [InlineData(1.75f, 1.8f)]
    [InlineData(30, 30)]
    public void Times_are_kept_to_a_tenth(float given, float kept) => Assert.Equal(kept, new WaitCommand { Timeout = given }.Timeout);

    [Fact]
    public void After_a_failure_only_one_thing_can_happen()
    {
        var command = new TorvaneCommand { NumberOfCommandsToSkipOnFailure = 3 };
        command.SucceedImmediatelyOnFailure = true;
        Assert.Equal(0, command.NumberOfCommandsToSkipOnFailure);
        command.NumberOfCommandsToSkipOnFailure = 2;
        Assert.False(command.SucceedImmediatelyOnFailure);
    }

    [Fact]
    public void A_stored_command_comes_back_with_its_class_and_all_it_had()
    {
        foreach (var type in Enum.GetValues<TorvaneCommandType>())
        {
            var command = TorvaneCommand.CreateCommand(type);
            (command.CommandType, command.CommandData, command.TargetText) = (type, "data", "text");
            (command.Timeout, command.IsRequired, command.Parent) = (7, false, new());
            var stored = command.ToSerializableBase();
            Assert.Equal((typeof(TorvaneCommand), null), (stored.GetType(), stored.Parent));
            var back = stored.Instantiate();
            Assert.Equal((command.GetType(), type, "data"), (back.GetType(), back.CommandType, back.CommandData));
            Assert.Equal(("text", 7f, false), (back.TargetText, back.Timeout, back.IsRequired));
        }
    }

    [Fact]
    public void A_target_is_told_by_the_surest_thing_that_is_known_of_it()
    {
        var command = new TorvaneCommand { TargetText = "Grow", TargetHierarchyPath = new() };
        Assert.Equal("Element labeled \"Grow\"", command.TargetDisplayName);
        command.TargetPath = "Canvas/root";
        Assert.Equal("Path Canvas/root", command.TargetDisplayName);
        command.TargetHierarchyPath = new(new("bed", new("garden")));
        Assert.Equal("Hierarchy Path garden:0/bed:0", command.TargetDisplayName);
        (command.TargetNamedTag, command.OriginalTargetName) = ("seed", "packet");
        Assert.Equal("Named Tag \"seed\" (packet)", command.TargetDisplayName);
        (command.TargetAutomationId, command.TargetIndex) = ("a7", 2);
        Assert.Equal("Automation Tagged (packet) at collection index 2", command.TargetDisplayName);
    }

    [Fact]
    public void Pauses_are_recorded_as_long_as_they_were()
    {
        var test = new TorvaneTest { RecordWaits = true };
        Frames(1, seconds: 2);
        test.AddCommand(TorvaneCommandType.ClickElement);
        Frames(1, seconds: 3);
        test.AddCommand(TorvaneCommandType.ClickElement);
        Assert.Equal([("Wait", 2f), ("Click", 30f), ("Wait", 3f), ("Click", 30f)], test.Commands.Select(static one => (one.CommandName, one.Timeout)));
    }

    [Theory]
    [InlineData("tap Let’s go", typeof(ClickElementCommand), "Let’s go", 0)]
    [InlineData("tap ItemButton #3", typeof(ClickElementCommand), "ItemButton", 3)]
    [InlineData("tap #1 of us", typeof(ClickElementCommand), "#1 of us", 0)]
    [InlineData("expect Canvas/root", typeof(AwaitObjectActiveCommand), "Canvas/root", 0)]
    [InlineData("still ItemButton #2", typeof(AwaitObjectStationaryCommand), "ItemButton", 2)]
    [InlineData("says purse = 1 = 1", typeof(ValidateTextCommand), "purse", 0)]
    [InlineData("pull a leaf to 0.5 0.9", typeof(DragToPosition), "a leaf", 0)]
    [InlineData("slide Music to 0.2", typeof(DragSliderCommand), "Music", 0)]
    [InlineData("call DesignScreen = Refresh", typeof(CustomObjectCommand), "DesignScreen", 0)]
    [InlineData("publish before = GlobalData.Level", typeof(PublishVariableCommand), null, 0)]
    [InlineData("wait a moment", typeof(CheatCommand), null, 0)]
    [InlineData("screen StylesScreen", typeof(CheatCommand), null, 0)]
    public void Lines_are_read_as_commands(string line, Type kind, string? target, int place)
    {
        var command = TestScript.ToCommand(line);
        Assert.Equal((kind, target, place), (command.GetType(), command.TargetText, command.TargetIndex));
        Assert.Equal(line, TestScript.Describe(command));
    }
}
