using System.Numerics;
using Stage;

public class TextFieldTests : TouchTest
{
    readonly TextField field;

    public TextFieldTests()
    {
        field = Place("field", 100, 100, 400, 60).Add<TextField>();
        var label = new SceneObject("label", field.Object);
        label.Rectangle!.Fill();
        field.Label = label.Add<Label>();
        field.Caret = Place("caret", 0, 0, 2, 40, field.Object).Rectangle;
        field.Selection = new SceneObject("selection", field.Object).Add<Highlight>();
        field.Placeholder = new SceneObject("hint", field.Object).Add<Label>();
    }

    static void Press(Key key, bool shift = false, bool command = false)
    {
        var commandKey = OperatingSystem.IsMacOS() ? Key.LeftCommand : Key.LeftControl;
        if (shift) Keyboard.Press(Key.LeftShift);
        if (command) Keyboard.Press(commandKey);
        Keyboard.Press(key);
        foreach (var held in (Key[])[key, Key.LeftShift, commandKey]) Keyboard.Release(held);
    }

    /// Position on the screen just before the letter with this index.
    Vector2 At(int index) => Vector2.Transform(field.Label!.CaretAt(index).Center, field.Label!.Object.ToWorld);

    [Fact]
    public void It_takes_what_is_typed_while_it_has_the_focus()
    {
        List<string> told = [];
        field.Changed = told.Add;
        field.FocusChanged = focused => told.Add($"focus {focused}");
        Keyboard.Type("lost");
        Finger.Tap(field);
        Keyboard.Type("Ro");
        Keyboard.Type("se");
        Press(Key.Backspace);
        Finger.Tap(new Vector2(700, 1500));
        Keyboard.Type("lost");
        Assert.Equal(["focus True", "Ro", "Rose", "Ros", "focus False"], told);
        Assert.Equal("Ros", field.Label!.Text);
        Assert.False(field.Placeholder!.Object.ActiveSelf);
    }

    [Fact]
    public void The_caret_stands_behind_what_was_just_typed()
    {
        field.Focus();
        foreach (string text in (string[])["Ro", "ses"])
        {
            Keyboard.Type(text);
            Assert.Equal(100 + field.Label!.PreferredWidth, field.Caret!.WorldArea.Center.X, 1f);
        }
    }

    [Fact]
    public void Enter_submits_and_leaves_but_makes_a_line_where_there_are_lines()
    {
        string? sent = null;
        field.Submitted = text => sent = text;
        field.Focus();
        Keyboard.Type("Tulip");
        Press(Key.Enter);
        Assert.Equal("Tulip", sent);
        Assert.False(field.IsFocused);
        field.Kind = TextKind.Lines;
        field.Focus();
        Press(Key.Enter);
        Keyboard.Type("and");
        Assert.Equal("Tulip\nand", field.Text);
        Assert.True(field.IsFocused);
    }

    [Fact]
    public void The_mouse_places_the_caret_and_selects_letters_words_and_all()
    {
        field.Text = "red roses grow";
        Finger.Tap(At(4));
        Keyboard.Type("big ");
        Assert.Equal("red big roses grow", field.Text);
        Frames(60);
        Finger.Drag(At(4), At(8));
        Press(Key.Delete);
        Assert.Equal("red roses grow", field.Text);
        Frames(60);
        Finger.Tap(At(6));
        Finger.Tap(At(6));
        Keyboard.Type("tulips");
        Assert.Equal("red tulips grow", field.Text);
        Frames(60);
        for (int i = 0; i < 3; i++) Finger.Tap(At(6));
        Keyboard.Type("x");
        Assert.Equal("x", field.Text);
    }

    [Fact]
    public void Keys_move_select_copy_and_take_back()
    {
        field.Focus();
        Keyboard.Type("one two");
        Press(Key.Left, shift: true, command: !OperatingSystem.IsMacOS());
        if (OperatingSystem.IsMacOS()) return;
        Press(Key.X, command: true);
        Assert.Equal("one ", field.Text);
        Press(Key.Home);
        Press(Key.V, command: true);
        Assert.Equal("twoone ", field.Text);
        Press(Key.Z, command: true);
        Press(Key.Z, command: true);
        Assert.Equal("one two", field.Text);
        Press(Key.Z, shift: true, command: true);
        Assert.Equal("one ", field.Text);
    }

    [Fact]
    public void Up_and_down_go_from_line_to_line()
    {
        (field.Kind, field.Rectangle.Height) = (TextKind.Lines, 200);
        field.Focus();
        field.Type("wwww\nwwww\nwwww");
        foreach (var key in (Key[])[Key.Left, Key.Up]) Press(key);
        Keyboard.Type("1");
        foreach (var key in (Key[])[Key.Up, Key.Up]) Press(key);
        Keyboard.Type("0");
        foreach (var key in (Key[])[Key.Down, Key.End]) Press(key);
        Keyboard.Type("2");
        Press(Key.Down);
        Press(Key.Down);
        Keyboard.Type("3");
        Assert.Equal("0wwww\nwww1w2\nwwww3", field.Text);
    }

    [Fact]
    public void A_password_is_neither_shown_nor_copied()
    {
        Clipboard.Text = "before";
        field.Kind = TextKind.Password;
        field.Focus();
        Keyboard.Type("secret");
        Press(Key.A, command: true);
        Press(Key.C, command: true);
        Press(Key.X, command: true);
        Assert.Equal("••••••", field.Label!.Text);
        Assert.Equal("before", Clipboard.Text);
        Assert.Equal("secret", field.Text);
    }

    [Theory]
    [InlineData(TextKind.Any, "a\nb\u0007", "a b")]
    [InlineData(TextKind.Any, "\u202A0170\u00A01234567\u202C", "0170 1234567")]
    [InlineData(TextKind.Number, "-12-a3", "-123")]
    [InlineData(TextKind.Email, "me @home.org", "me@home.org")]
    [InlineData(TextKind.Name, "Zoë <b>", "Zoë b")]
    [InlineData(TextKind.Lines, "a\r\nb", "a\nb")]
    public void Each_kind_lets_in_what_belongs_there(TextKind kind, string typed, string expected)
    {
        field.Kind = kind;
        field.Type(typed);
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void The_limit_never_splits_a_letter()
    {
        field.Limit = 5;
        field.Type("abc👩‍🌾d");
        Assert.Equal("abc", field.Text);
        field.Text = "abcdefgh";
        Assert.Equal("abcde", field.Text);
    }

    [Fact]
    public void A_correction_made_while_typing_keeps_the_caret()
    {
        field.Changed = text => field.Text = text.Replace("<", "");
        field.Focus();
        Keyboard.Type("ab");
        Press(Key.Left);
        Keyboard.Type("<");
        Keyboard.Type("x");
        Assert.Equal("axb", field.Text);
    }

    [Fact]
    public void What_is_shown_elsewhere_goes_on_at_its_end_wherever_the_field_is_pressed()
    {
        field.Label = null;
        Finger.Tap(field);
        Keyboard.Type("12");
        Frames(60);
        Finger.Tap(field);
        Keyboard.Type("3");
        Press(Key.End);
        Keyboard.Type("4");
        Assert.Equal("1234", field.Text);
    }

    [Fact]
    public void The_caret_blinks_and_stays_in_sight()
    {
        Loop.Step();
        field.Focus();
        Keyboard.Type(new string('w', 60));
        Assert.InRange(field.Caret!.WorldArea.Center.X, 100, 500);
        Press(Key.Home);
        Assert.InRange(field.Caret.WorldArea.Center.X, 100, 500);
        Loop.Step(0.3);
        Assert.True(field.Caret.Object.IsActive);
        Loop.Step(0.3);
        Assert.False(field.Caret.Object.IsActive);
    }

    [Fact]
    public void Keys_that_a_field_takes_do_nothing_else()
    {
        Keyboard.Press(Key.Escape);
        Loop.Step();
        Assert.True(Keyboard.IsPressedThisFrame(Key.Escape));
        Loop.Step();
        Assert.False(Keyboard.IsPressedThisFrame(Key.Escape));
        Keyboard.Release(Key.Escape);
        field.Focus();
        Keyboard.Press(Key.Escape);
        Loop.Step();
        Assert.False(Keyboard.IsPressedThisFrame(Key.Escape) || field.IsFocused);
    }
}
