using System.Numerics;
using Stage;

public class PlaceTests : StageTest
{
    [Fact]
    public void Moving_to_another_parent_can_keep_the_place_in_the_world()
    {
        var bed = new SceneObject("bed") { LocalPosition = new(5, 0, 0), LocalAngles = new(0, 90, 0), LocalScale = new(2) };
        var plant = new SceneObject("plant") { LocalPosition = new(1, 2, 3) };
        plant.SetParent(bed, keepWorldPlace: true);
        Near(new(1, 2, 3), plant.Position);
        bed.LocalPosition += Vector3.UnitX;
        Near(new(2, 2, 3), plant.Position);
    }

    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(0, 350, 0)]
    [InlineData(80, 190, 270)]
    public void Angles_survive_the_way_through_a_rotation(float x, float y, float z) =>
        Near(new(x, y, z), new SceneObject { LocalAngles = new(x, y, z) }.LocalAngles, 0.01f);

    [Fact]
    public void A_rectangle_follows_its_anchors()
    {
        var screen = SceneObject.Flat("screen").Rectangle!;
        screen.Size = new(750, 1624);
        var bar = SceneObject.Flat("bar", screen.Object).Rectangle!;
        (bar.AnchorMin, bar.AnchorMax, bar.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        (bar.SizeDelta, bar.AnchoredPosition) = (new(-40, 100), Vector2.Zero);
        Assert.Equal(new Vector2(710, 100), bar.Size);
        screen.Width = 800;
        Assert.Equal(new Vector2(760, 100), bar.Size);
        Assert.Equal(new Rect(-380, 712, 760, 100), bar.WorldArea);
        bar.OffsetMin = new(100, -200);
        Assert.Equal(new Vector2(680, 200), bar.Size);
        Assert.Equal(new Vector2(100, -200), bar.OffsetMin);
    }

    static void Near(Vector3 expected, Vector3 actual, float tolerance = 1e-4f) =>
        Assert.True(Vector3.Distance(expected, actual) < tolerance, $"expected {expected}, got {actual}");
}
