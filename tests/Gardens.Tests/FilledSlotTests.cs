using System.Numerics;
using Hollyrest;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Gardens;
using SkiaSharp;
using Stage;

/// Puts every item into all slots that it fits, checks its position and draws it on contact sheets in artifacts/gardens beside the test program.
public sealed class FilledSlotTests : StageTest
{
    const int Size = 150;

    /// Tolerated gap and depth in metres between an item and what holds it. Round shrubs may reach into the ground, and the back of a basin into its wall.
    const float Afloat = 0.045f, Sunk = 0.25f;

    /// Tolerated share of an item that is inside something else, such as its outermost leaves.
    const float PartInside = 0.2f;

    static readonly Dictionary<string, SceneObject> things = [];

    public static TheoryData<string> Gardens => [.. Setting.All.Select(static setting => setting.Garden)];

    [Theory, MemberData(nameof(Gardens))]
    public async Task Nothing_floats_or_sinks_or_lies_in_something_else(string name)
    {
        Assert.SkipUnless(Window.HasDisplay, "There is no display to draw on.");
        Assert.Empty(await Studio.Draw(() => FillAll(Setting.All.Single(setting => setting.Garden == name))));
    }

    static List<string> FillAll(Setting setting)
    {
        var scene = Load(setting.Scene.MakeForGame(static _ => [])).Copy();
        var garden = scene.Get<SceneData>()!;
        var solid = scene.AllBelow<MeshRenderer>().Where(static part => part is not MeshInstances).ToArray();
        List<Collider> around = [.. solid.Select(static part => part.Object.Add<MeshCollider>())];
        var sheet = new GardenSheet($"{setting.Slug}-slots", Size, columns: 16);
        List<string> wrong = [];
        foreach (var slot in garden.Spawners)
        {
            slot.SetFrozen(true);
            var place = setting.Scene.Places[slot.SpawnerIndex];
            if (slot.AlignToOtherSpawner is { } below) Put(below, Model(setting.Scene.Places[below.SpawnerIndex].Shows));
            var nearby = around.Concat(slot.AlignToOtherSpawner?.Object.AllBelow<Collider>() ?? []).ToList();
            var admitted = Items.All.Where(item => Admission.CanPlace(item, setting.Slots[slot.SpawnerIndex], setting.Climate));
            foreach (var item in admitted.Where(item => HasRoom(slot, Model(item.Model, item.Look))))
            {
                Put(slot, Model(item.Model, item.Look));
                sheet.Add($"{place.Name}: {item.Thing}", Photograph(garden, slot));
                var faults = slot.AdditionalInstances.Prepend(slot.Instance!).Select(copy => FaultOf(copy, place.Spot, nearby)).OfType<string>();
                wrong.AddRange(faults.Select(fault => $"{item.Thing} at {place.Name} {fault}"));
            }
            slot.Unload();
            slot.AlignToOtherSpawner?.Unload();
        }
        sheet.Save();
        scene.DestroyNow();
        return wrong;
    }

    static SceneObject Model(string name, string? look = null)
    {
        string key = $"{name}, {look}";
        return things.TryGetValue(key, out var thing) ? thing : things[key] = Load(Models.MakeForGame(name, look));
    }

    static SceneObject Load(Bundle bundle) => (SceneObject)bundle.LoadNow(bundle.Names[0])!;

    static void Put(Spawner slot, SceneObject thing)
    {
        slot.Place(thing);
        Loop.Step(0);
    }

    static bool HasRoom(Spawner slot, SceneObject thing)
    {
        Vector3 room = SpawnerUtilities.GetSpawnerSizeLimits(slot), size = BoxOf([thing]).Size;
        return Enumerable.Range(0, 3).All(axis => room[axis] <= 0 || size[axis] <= room[axis]);
    }

    static Bounds BoxOf(IEnumerable<SceneObject> things) =>
        things.SelectMany(static thing => thing.AllBelow<MeshRenderer>()).Aggregate(Bounds.Empty, static (all, one) => all.Include(one.Bounds));

    // ---- checks ----

    static string? FaultOf(SceneObject thing, Spot spot, List<Collider> around)
    {
        Vector3[] points = [.. thing.AllBelow<MeshRenderer>().SelectMany(PointsOf)];
        if (points.Length == 0) return null;
        // Direction from the item to what holds it.
        var towards = spot switch
        {
            Spot.Hanging => Vector3.UnitY,
            Spot.Wall => Vector3.Transform(-Vector3.UnitZ, thing.Rotation),
            _ => -Vector3.UnitY,
        };
        var end = points.MaxBy(point => Vector3.Dot(point, towards));
        float gap = Reach(end - towards * 0.3f, towards, around) - 0.3f;
        // The lowest part of a perched bird is its tail, not its feet.
        if (spot is not (Spot.Flying or Spot.Perched) && gap is > Afloat or < -Sunk) return $"is {gap:0.00} m away from what holds it";
        var middle = points.Aggregate(Vector3.Zero, static (all, one) => all + one) / points.Length;
        Vector3[] some = [.. points.Where((_, i) => i % Math.Max(1, points.Length / 60) == 0)];
        int inside = some.Count(IsInside);
        return inside > some.Length * PartInside ? "lies in something" : null;

        static IEnumerable<Vector3> PointsOf(MeshRenderer part) =>
            part.Mesh!.Vertices.ToArray().Select(vertex => Vector3.Transform(vertex.Position, part.Object.ToWorld));

        bool IsInside(Vector3 point)
        {
            var from = middle with { Y = point.Y };
            float far = Vector3.Distance(from, point);
            return far > 0.02f && Reach(from, (point - from) / far, around) < far - 0.01f;
        }
    }

    static float Reach(Vector3 from, Vector3 towards, List<Collider> around) => around.Min(one => one.Hit(new(from, towards)) ?? float.PositiveInfinity);

    // ---- contact sheets ----

    /// Draws the item from the position of the garden's camera, but zoomed in.
    static SKBitmap Photograph(SceneData garden, Spawner slot)
    {
        using var target = new RenderTexture(Size * 2, Size * 2);
        var eye = new SceneObject("near", garden.Object) { Position = garden.Camera.Object.Position };
        var box = BoxOf(slot.AdditionalInstances.Prepend(slot.Instance!));
        // Coverings of floors, walls and water have no mesh of their own, so the picture shows the whole garden.
        if (box.IsEmpty) box = Bounds.Around(-Vector3.UnitZ, new(7));
        var way = box.Center - eye.Position;
        eye.Rotation = Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, Vector3.Normalize(way), Vector3.UnitY));
        var camera = eye.Add<Camera>();
        (camera.Target, camera.FieldOfView) = (target, Math.Clamp(MathF.Atan(box.Size.Length() * 0.6f / way.Length()) * 360 / MathF.PI, 4, 70));
        camera.Render();
        eye.DestroyNow();
        using var large = target.Read();
        return SKBitmap.Decode(large.Resize(Size, Size).ToPng());
    }
}
