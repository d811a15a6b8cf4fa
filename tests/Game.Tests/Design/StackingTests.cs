using System.Numerics;
using Hollyrest;
using Stage;
using Tollmere.Scene.SpawnerAlignment;

public sealed class StackingTests : GardenTest
{
    const string Set =
        "<Spawner name='table' position='4 1 0' rotation='0 90 0' size='2 0.5 2'/><Spawner alignToOtherSpawner='#table' myPivot='Bottom' targetPivot='Top'/>";

    static void Near(Vector3 expected, SceneObject item) =>
        Assert.True(Vector3.Distance(expected, item.Position) < 1e-4f, $"{item} is at {item.Position}, not at {expected}");

    [Fact]
    public void What_stands_on_something_moves_along_and_waits_where_there_is_nothing()
    {
        var garden = Garden(Set);
        Spawner table = garden.Spawners[0], onTop = garden.Spawners[1];
        Fill(onTop, Item("vase"));
        Assert.Equal((true, false, false), (onTop.IsFloating, onTop.ShowIcon, onTop.Instance!.ActiveSelf));

        Fill(table, Item("low table", high: 0.5f));
        Assert.True(onTop.Instance.ActiveSelf);
        Near(new(4, 1.5f, 0), onTop.Instance);
        Fill(table, Item("high table", high: 0.75f));
        Near(new(4, 1.75f, 0), onTop.Instance);
        // An object named "stackdim" defines where other items stand on this one.
        Fill(table, Item("bar", inside: "<Object name='stackdim' position='0 1.2 0.5' scale='0.4 0.2 0.4'/>"));
        Near(new(4.5f, 2.1f, 0), onTop.Instance);

        table.RemoveItem();
        Assert.False(onTop.Instance.ActiveSelf);
    }

    /// A thing of 1 x 2 x 1 against a box of 2 x 2 x 2 at the origin.
    [Theory]
    [InlineData("Bottom", "Top", 0, 2, 0)]
    [InlineData("Left", "Right", 1.5f, 0, 0)]
    [InlineData("Back", "Front", 0, 0, -1.5f)]
    [InlineData("Bottom", "Front", 0, 0, -1)]
    [InlineData("Bottom", "Back", 0, 0, 1)]
    public void A_thing_touches_what_it_follows_and_turns_away_from_it(string own, string other, float x, float y, float z)
    {
        var garden = Garden($"<Spawner name='block' size='2'/><Spawner size='1 2 1' alignToOtherSpawner='#block' myPivot='{own}' targetPivot='{other}'/>");
        var slot = garden.Spawners[1];
        garden.Spawners[0].UpdateSpawner();
        garden.Spawners[0].UpdateSpawner();
        Near(new(x, y, z), slot.Object);
        var box = SpawnerAlignmentUtils.GetSpawnerBounds(slot);
        Assert.True(Vector3.Dot(box.Center, slot.Object.Position) >= 0);
        Assert.True(box.Center.Length() > 1.4f, $"{slot} has its middle at {box.Center}, inside of what it follows");
    }

    [Theory]
    [InlineData("Left", "Left", -1.5f, 0)]
    [InlineData("Top", "Top", 0, 3)]
    public void An_item_is_set_against_a_side_of_its_own_slot(string own, string side, float x, float y)
    {
        var slot = Garden($"<Spawner name='slot' size='4' alignToOtherSpawner='#slot' myPivot='{own}' targetPivot='{side}'/>").Spawners[0];
        Fill(slot, Item("box"));
        Near(new(x, y, 0), slot.Instance!);
    }

    [Fact]
    public void A_pivot_keeps_what_was_tuned_by_hand()
    {
        var pivot = new AlignPivot { Face = Face.Left, Alignment = new(0.25f, 1, -1) };
        pivot.SetAlignmentForFace();
        Assert.Equal(new(0.25f, -1, 0), pivot.Alignment);
        pivot.Face = Face.None;
        pivot.SetAlignmentForFace();
        Assert.Equal(Vector3.Zero, pivot.Alignment);
    }
}
