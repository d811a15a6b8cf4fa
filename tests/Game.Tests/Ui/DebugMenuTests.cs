using Hollyrest;
using Stage;

public class DebugMenuTests : StageTest
{
    readonly bool wasDebugBuild = Product.IsDebugBuild;

    public DebugMenuTests() => Product.IsDebugBuild = true;

    public override void Dispose()
    {
        DebugMenu.Clear();
        Product.IsDebugBuild = wasDebugBuild;
        base.Dispose();
    }

    static string[] In(string folder) => [.. DebugMenu.OptionsIn(folder)?.Select(static option => option.Path) ?? []];

    /// Creates the game's canvas and opens the console on it.
    static DebugMenu Open()
    {
        new SceneObject("Engine").Add<Engine>();
        Engine.Add<CanvasManager>();
        DebugMenu.ToggleDebug(null);
        Frames(3);
        return DebugMenu.Instance!;
    }

    static void Submit(string line)
    {
        Keyboard.Type(line);
        Keyboard.Press(Key.Enter);
        Keyboard.Release(Key.Enter);
        Frames(2);
    }

    [Fact]
    public void Folders_come_and_go_with_what_is_in_them()
    {
        DebugMenu.AddButton("A/B/C", static () => { });
        DebugMenu.AddButton("A/D", static () => { }, -5);
        Assert.Equal(["A >"], In(""));
        Assert.Equal(["A/< Back", "A/D", "A/B >"], In("A"));
        Assert.Equal(["A/B/< Back", "A/B/C"], In("A/B"));
        DebugMenu.Remove("A/B/C");
        Assert.Equal(["A/< Back", "A/D"], In("A"));
        DebugMenu.Remove("A >");
        Assert.Empty(In(""));
        Assert.False(DebugMenu.OptionExists("A/D"));
        Assert.Null(DebugMenu.OptionsIn("A"));
    }

    [Fact]
    public void A_name_is_taken_once_and_release_builds_have_none()
    {
        DebugMenu.AddButton("Go", static () => { });
        DebugMenu.AddLabel("Go", static () => "");
        DebugMenu.AddCommand("go", static _ => { });
        DebugMenu.AddCommand("GO", static _ => { });
        DebugMenu.SetOrderIndex("Nowhere", 1);
        Assert.Equal(["Debug already exists at Go", "Command already exists at GO", "no option at path Nowhere"], TakeErrors());
        DebugMenu.ClearMenu();
        Product.IsDebugBuild = false;
        DebugMenu.AddButton("Go", static () => { });
        Assert.Empty(In(""));
        Assert.Null(DebugMenu.LoadDebugMenu(SceneObject.Flat("root")));
    }

    [Fact]
    public void Typed_lines_run_commands_with_what_follows_them()
    {
        var heard = new List<string?>();
        Open();
        DebugMenu.AddCommand("reload", heard.Add);
        Submit("Reload 5 beds");
        Assert.Equal("", DebugMenu.InputText);
        Submit("reload");
        Submit("rel 7");
        Assert.Equal(["5 beds", null], heard);
        Assert.Equal("rel 7", DebugMenu.InputText);
        Assert.EndsWith("rel not recognized\n", DebugMenu.Text);
    }

    [Fact]
    public void An_entry_with_blanks_in_its_name_takes_what_is_typed_behind_it()
    {
        var heard = new List<string?>();
        Open();
        DebugMenu.AddButton("Beds/Plant Roses", () => heard.Add(DebugMenu.InputText));
        foreach (string line in (string[])["Beds/Plant Roses", "Beds/Plant Roses 5", "Beds/Plant Roses 5, in rows"]) Submit(line);
        Assert.Equal(["", "5", "5, in rows"], heard);
    }

    [Fact]
    public void The_key_that_opens_the_console_closes_it_while_one_types()
    {
        Open();
        Keyboard.Type("12`");
        Assert.False(DebugMenu.IsActive);
        Assert.Equal(12, DebugMenu.InputInt);
    }

    [Fact]
    public void The_log_shows_errors_in_red_leaves_out_warnings_and_drops_what_is_old()
    {
        Open();
        Output.Warn("a warning");
        Output.Error("a mistake");
        Assert.EndsWith("<color=\"red\">Error<color=\"white\">\na mistake\n", DebugMenu.Text);
        Assert.DoesNotContain("a warning", DebugMenu.Text);
        Output.Exception(new InvalidOperationException("no water"), "The pond failed");
        Assert.EndsWith("The pond failed\nno water\n", DebugMenu.Text);
        Complete(Task.Run(static () => Output.Info(new string('x', 19990))));
        Frames(2);
        Assert.InRange(DebugMenu.Text.Length, 9000, 10200);
        Assert.Equal(2, TakeErrors().Count);
    }

    [Fact]
    public void Entries_are_pressed_and_their_labels_follow()
    {
        bool isOn = false;
        var menu = Open();
        DebugMenu.AddToggle("Rain", () => isOn, on => isOn = on, int.MinValue);
        menu.SetDirty();
        Frames(2);
        var row = menu.Object.Below<DebugButton>()!;
        Assert.Equal("Rain False", row.Object.Below<Label>()!.Text);
        Finger.Tap(row);
        Frames(1);
        Assert.True(isOn);
        Assert.Equal("Rain True", row.Object.Below<Label>()!.Text);
    }

    [Fact]
    public void Frames_a_second_are_shown_until_the_console_hides_them()
    {
        var counter = Open().Object.Parent!.Find("FPS")!;
        Frames(20, 0.04);
        Assert.Equal("25.0", counter.Get<Label>()!.Text);
        var toggle = (DebugButton.LayoutData)DebugMenu.OptionsIn("Console")!.Single(static option => option.Path == "Console/Toggle FPS").Payload!;
        toggle.OnPressedAction!();
        Assert.Equal((false, "Toggle FPS False"), (counter.ActiveSelf, toggle.SetLabelFunc!()));
    }
}
