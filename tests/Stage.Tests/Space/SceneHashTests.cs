using Stage;

public class SceneHashTests : StageTest
{
    static readonly Mesh cube = new MeshBuilder().Box(default, new(1), Color.White, Color.White).Build("cube");

    static MeshRenderer Plant(string name, SceneObject? parent = null)
    {
        var renderer = new SceneObject(name, parent).Add<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterial) = (cube, new("paint"));
        return renderer;
    }

    static int Look()
    {
        Frames(1);
        return SceneHash.Number;
    }

    [Fact]
    public void What_only_lives_changes_no_garden_and_whatever_else_happens_does()
    {
        var (camera, rose) = (new SceneObject("camera").Add<Camera>(), Plant("rose"));
        var sun = Hour.Noon.Light(new("garden"));
        var fish = new SceneObject("pond").Add<Idle>();
        fish.Shift = new(1, 0, 0);
        Plant("fish", fish.Object);
        var apart = Plant("apart");
        apart.Object.Layer = Camera.PreviewLayer;
        int before = Look(), shadows = DrawList.Summary(layers: -1);
        apart.Object.LocalAngles = new(0, 90, 0);
        Frames(30);
        Assert.NotEqual(0, fish.Object.Position.X);
        Assert.Equal((before, shadows), (Look(), DrawList.Summary(layers: -1)));
        fish.Object.Find("fish")!.Get<MeshRenderer>()!.Mesh = new MeshBuilder().Box(default, new(1, 2, 1), Color.White, Color.White).Build("rabbit");
        Assert.NotEqual(shadows, DrawList.Summary(layers: -1));
        before = Look();

        foreach (var (number, change) in ((Action[])
        [
            () => rose.Object.LocalPosition = new(0, 0, -1),
            () => rose.Object.LocalAngles = new(0, 5, 0),
            () => rose.SharedMaterial!.Color = Color.Parse("#D95070"),
            () => rose.Mesh = new MeshBuilder().Box(default, new(2), Color.White, Color.White).Build("larger"),
            () => Plant("tulip"),
            () => Plant("another fish", fish.Object),
            () => fish.Object.LocalScale = new(2),
            () => rose.Object.ActiveSelf = false,
            () => sun.Object.LocalAngles = new(-20, 0, 0),
            () => sun.ShadowDistance = 5,
            () => Surroundings.Active[0].Hour = Hour.Dusk,
            () => camera.Object.LocalPosition = new(0, 1, 0),
            () => camera.FieldOfView = 40,
        ]).Index())
        {
            change();
            int after = Look();
            Assert.True(after != before, $"change {number} isn't seen");
            Assert.Equal(after, Look());
            before = after;
        }
    }
}
