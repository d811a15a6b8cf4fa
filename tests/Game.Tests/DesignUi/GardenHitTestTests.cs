using System.Numerics;
using Hollyrest;
using Stage;

/// A garden seen from the front: a bench of two slats, a rose behind the upper half of it, a pot before its left end, and a floor under everything.
public sealed class GardenHitTestTests : GardenTest
{
    const float Slat = 0.1f;

    static readonly string[] Slots = ["floor", "bench", "rose", "pot"];

    static Mesh Box(string name, Vector3 centre, Vector3 size) => new MeshBuilder().Box(centre, size, Color.White, Color.White).Build(name);

    [Theory]
    [InlineData("between the slats, the bench and not the floor", 0, 1, "bench")]
    [InlineData("between the slats, the bench and not what is behind it", 0.6f, 1, "bench")]
    [InlineData("on a slat", 0, 1.15f, "bench")]
    [InlineData("just beside the end of a slat", 1.03f, 1.15f, "bench")]
    [InlineData("over the bench, what is behind it", 0.6f, 1.6f, "rose")]
    [InlineData("before the bench", -0.7f, 1, "pot")]
    [InlineData("far from everything", -1.2f, 1.6f, "floor")]
    [InlineData("the sky", 0, 2.9f, null)]
    public void A_finger_means_the_nearest_thing_around_it(string where, float x, float y, string? meant)
    {
        Mesh[] meshes =
        [
            Box("slat", Vector3.Zero, new(2, Slat, 0.1f)),
            Box("rose", Vector3.Zero, new(0.4f, 1.2f, 0.1f)),
            Box("pot", Vector3.Zero, new(0.3f, 0.3f, 0.3f)),
            Box("wall", Vector3.Zero, new(5, 5, 0.1f)),
        ];
        var garden = Templates.Parse("""
            <SceneData flat='no'>
              <MeshRenderer name='ground' mesh='wall' position='0 0 -2'/>
              <Spawner spawnerType='MaterialReplacement'><With><MaterialReplacementSpawner renderersForMaterialReplacement='#ground'/></With></Spawner>
              <Spawner><MeshCollider mesh='slat' position='0 0.88 0'/><MeshCollider mesh='slat' position='0 1.12 0'/></Spawner>
              <Spawner><MeshCollider mesh='rose' position='0.6 1.2 -1'/></Spawner>
              <Spawner><MeshCollider mesh='pot' position='-0.7 1 0.5'/></Spawner>
            </SceneData>
            """, "garden", (type, name) => type == typeof(Mesh) ? meshes.FirstOrDefault(one => one.Name == name) : null)!.Copy();
        var camera = new SceneObject("camera", garden).Add<Camera>();
        camera.Object.LocalPosition = new(0, 1, 5);
        camera.OrthographicHeight = 6;
        Frames(2);
        var at = camera.ToScreen(new(x, y, 0));
        string? found = GardenHitTest.Find(camera, new(at.X, at.Y)) is { } slot ? Slots[slot.SpawnerIndex] : null;
        Assert.True(meant == found, $"{where}: {found}");
    }
}
