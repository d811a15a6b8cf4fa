using System.Numerics;
using Stage;

public class ArrangementTests : StageTest
{
    readonly SceneObject root;

    public ArrangementTests()
    {
        root = SceneObject.Flat("root");
        root.Rectangle!.Size = new(600, 400);
    }

    [Fact]
    public void A_row_lines_up_its_children_and_gives_the_rest_to_who_wants_it()
    {
        var row = Add<Row>(root, new(600, 100));
        (row.Hug, row.Spacing, row.Padding, row.Align) = (Axes.None, 10, new Edges(20, 0), Alignment.Left);
        var first = Add<Image>(row.Object, new(100, 40));
        var middle = Add<Image>(row.Object, new(1, 60));
        var last = Add<Image>(row.Object, new(50, 100));
        middle.Add<Sizing>().Flexible = 1;

        Assert.Equal(new Rect(20, 30, 100, 40), Within(row, first));
        Assert.Equal(new Rect(130, 20, 390, 60), Within(row, middle));
        Assert.Equal(new Rect(530, 0, 50, 100), Within(row, last));

        first.Object.ActiveSelf = false;
        Assert.Equal(new Rect(20, 20, 500, 60), Within(row, middle));
        last.Object.SiblingIndex = 0;
        Assert.Equal(new Rect(20, 0, 50, 100), Within(row, last));
        last.Object.Destroy();
        Assert.Equal(560, middle.Rectangle.Width);
    }

    [Fact]
    public void An_empty_text_in_a_row_that_is_too_full_moves_nothing_away()
    {
        var row = Add<Row>(root, new(100, 40));
        row.Hug = Axes.None;
        Add<Image>(row.Object, new(80, 40));
        Add<Label>(row.Object, new(10, 40));
        var last = Add<Image>(row.Object, new(80, 40));
        Assert.Equal(new Rect(80, 0, 80, 40), Within(row, last));
    }

    [Fact]
    public void A_text_that_becomes_smaller_to_fit_takes_no_more_room_than_it_then_needs()
    {
        var column = Add<Column>(root, new(300, 10));
        var label = Add<Label>(column.Object, new(10, 10));
        (label.Text, label.AutoSize, label.MaxSize) = ("They lend you what you lack", true, 30);
        label.Add<Sizing>().MaxHeight = 60;
        column.Rectangle.Width = label.PreferredWidth * 0.95f;
        Assert.Equal(1, label.LineCount);
        Assert.InRange(column.Rectangle.Height, 30, 38);
    }

    [Fact]
    public void What_hugs_a_text_that_may_only_be_so_wide_has_room_for_all_its_lines()
    {
        var row = Add<Row>(root, new(10, 10));
        var label = Add<Label>(row.Object, new(10, 10));
        (row.Hug, label.Text) = (Axes.Both, "PLANT A TREE");
        float line = row.Rectangle.Height;
        label.Add<Sizing>().MaxWidth = label.PreferredWidth * 0.9f;
        Assert.Equal(label.PreferredWidth * 0.9f, row.Rectangle.Width, 0.01f);
        Assert.Equal(2, label.LineCount);
        Assert.InRange(row.Rectangle.Height, line * 1.8f, line * 2.2f);
    }

    [Fact]
    public void A_column_grows_with_a_text_deep_inside_it()
    {
        var column = Add<Column>(root, new(300, 10));
        (column.Spacing, column.Padding) = (8, 16);
        var row = Add<Row>(column.Object, new(10, 10));
        row.Spacing = 12;
        Add<Icon>(row.Object, new(40, 40));
        var label = Add<Label>(row.Object, new(10, 10));
        Add<Image>(column.Object, new(100, 50));
        label.Text = "Tulip";
        Assert.Equal(16 + 40 + 8 + 50 + 16, column.Rectangle.Height);

        label.Text = "A very long name for a tulip that takes more than one line";
        Assert.Equal(300 - 32 - 40 - 12, label.Rectangle.Width, 0.01f);
        Assert.True(label.Rectangle.Height > 60);
        Assert.Equal(label.Rectangle.Height + 8 + 50 + 32, column.Rectangle.Height, 0.01f);
    }

    [Fact]
    public void What_hugs_its_contents_still_keeps_to_its_own_sizing()
    {
        var button = Add<Row>(root, new(10, 10));
        (button.Hug, button.Padding) = (Axes.Both, new(20, 4));
        var sizing = button.Add<Sizing>();
        (sizing.PreferredHeight, sizing.MinWidth) = (88, 120);
        var content = Add<Image>(button.Object, new(30, 30));
        Assert.Equal(new Vector2(120, 88), button.Rectangle.Size);
        content.Rectangle.Width = 200;
        Assert.Equal(new Vector2(240, 88), button.Rectangle.Size);
    }

    [Fact]
    public void An_arrangement_follows_the_parent_that_it_fills()
    {
        var card = Add<Image>(root, new(200, 100));
        var row = Add<Row>(card.Object, default);
        row.Rectangle.Fill();
        row.Even = true;
        var a = Add<Image>(row.Object, new(10, 10));
        var b = Add<Image>(row.Object, new(10, 10));
        Assert.Equal((100, 100), (a.Rectangle.Width, b.Rectangle.Width));
        card.Rectangle.Width = 500;
        Assert.Equal((250, 250), (a.Rectangle.Width, b.Rectangle.Width));
    }

    [Fact]
    public void A_grid_breaks_its_rows_where_they_are_full()
    {
        var grid = Add<Grid>(root, new(330, 10));
        (grid.CellSize, grid.Spacing) = (new(100, 80), new(10, 20));
        var cells = Enumerable.Range(0, 5).Select(_ => Add<Image>(grid.Object, new(10, 10))).ToList();
        Assert.Equal(new Rect(110, 0, 100, 80), Within(grid, cells[4]));
        Assert.Equal(180, grid.Rectangle.Height);
        grid.Align = Alignment.Top;
        Assert.Equal(new Rect(170, 0, 100, 80), Within(grid, cells[4]));

        (grid.CellSize, grid.Columns, grid.Align) = (new(0, 80), 2, Alignment.TopLeft);
        Assert.Equal(new Rect(0, 0, 160, 80), Within(grid, cells[4]));
        Assert.Equal(280, grid.Rectangle.Height);
    }

    [Fact]
    public void Children_get_back_the_size_they_had_asked_for()
    {
        var column = Add<Column>(root, new(300, 10));
        var child = Add<Image>(column.Object, new(100, 40));
        column.Stretch = true;
        Assert.Equal(new Vector2(300, 40), child.Rectangle.Size);
        column.Stretch = false;
        Assert.Equal(new Vector2(100, 40), child.Rectangle.Size);
        column.Stretch = true;
        child.Rectangle.Height = 50;
        Assert.Equal(new Vector2(300, 50), child.Rectangle.Size);
        Assert.Equal(50, column.Rectangle.Height);
        column.Stretch = false;
        Assert.Equal(new Vector2(100, 50), child.Rectangle.Size);
    }

    [Fact]
    public void Nothing_is_arranged_while_nothing_changes()
    {
        var row = Add<Row>(root, new(300, 50));
        var child = Add<Image>(row.Object, new(50, 50));
        Assert.Equal(0, Within(row, child).X);
        // An animation may move a child: it stays there until something changes.
        child.Rectangle.AnchoredPosition += new Vector2(7, 0);
        row.Rectangle.AnchoredPosition += new Vector2(30, 0);
        child.Color = Color.Black;
        Assert.Equal(7, Within(row, child).X);
        row.Spacing = 1;
        Assert.Equal(0, Within(row, child).X);
    }

    static T Add<T>(SceneObject under, Vector2 size) where T : Component, new()
    {
        var added = new SceneObject(typeof(T).Name, under).Add<T>();
        added.Rectangle.Size = size;
        return added;
    }

    /// Area of the child, relative to the lower left corner of the arrangement.
    static Rect Within(Component arrangement, Component child)
    {
        var (outer, inner) = (arrangement.Rectangle.WorldArea, child.Rectangle.WorldArea);
        return new(inner.Position - outer.Position, inner.Size);
    }

    [Fact]
    public void A_text_that_cant_be_measured_keeps_nothing_else_from_its_place()
    {
        var broken = SceneObject.Flat("broken").Add<Column>();
        SceneObject.Flat("text", broken.Object).Add<Label>().Font = null!;
        var sound = SceneObject.Flat("sound").Add<Column>();
        SceneObject.Flat("card", sound.Object).Rectangle!.Size = new(100, 70);
        Assert.Equal(70, sound.Rectangle.Height);
        Assert.NotEmpty(TakeErrors());
    }
}
