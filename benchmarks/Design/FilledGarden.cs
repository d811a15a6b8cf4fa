using System.Numerics;
using System.Runtime.InteropServices;
using Hollyrest;
using Hollyrest.Backend.Gardens;
using Raylib_cs;
using Stage;

namespace Benchmarks.Design;

/// A frame of a garden with all slots filled, compared with the same meshes, shaders, materials and shadows drawn from data that was prepared beforehand. The
/// garden with the highest ratio counts.
sealed class FilledGarden : IMeasure
{
    const int Rounds = 25;

    /// Empty vertex array for the sky, whose shader computes the vertices itself.
    static readonly Lazy<uint> nothing = new(Rlgl.LoadVertexArray);

    /// The visible instances of one part of a mesh that share a material.
    sealed record Batch(Stage.Mesh Mesh, int Part, Stage.Material Material, InstanceBuffer Places, int Count);

    public string Name => "filled garden";
    public double Limit => 1.15;

    public double Ratio() => Garden.All.Max(static garden => Studio.Draw(() => Measure(garden)).GetAwaiter().GetResult());

    static double Measure(Garden garden)
    {
        Loop.Reset();
        var scene = Fill(garden);
        for (int i = 0; i < 90; i++) Window.StepHidden();
        var bare = Batches(scene.Below<Stage.Camera>()!);
        double difference = Compare(static () => Window.StepHidden(0), () => Draw(bare));
        if (difference > 1) throw new InvalidOperationException($"Both sides should show the same garden, but {difference:0.0} % of it differs.");
        double ratio = SideBySide.Ratio(
            static () => { Window.StepHidden(); SideBySide.FinishFrame(); },
            () => { Draw(bare); SideBySide.FinishFrame(); },
            Rounds);
        Console.WriteLine($"{garden.Name}: {ratio:0.00}, {bare.Count} calls for {bare.Sum(static one => one.Count)} things");
        return ratio;
    }

    static SceneObject Fill(Garden garden)
    {
        var scene = Load(garden.MakeForGame(static _ => [])).Copy();
        foreach (var slot in scene.Get<SceneData>()!.Spawners)
        {
            var place = garden.Places[slot.SpawnerIndex];
            slot.Place(Load(Models.MakeForGame(place.Shows, place.Variant)));
        }
        return scene;
    }

    static SceneObject Load(Bundle bundle) => (SceneObject)bundle.LoadNow(bundle.Names[0])!;

    static List<Batch> Batches(Stage.Camera camera) =>
    [
        .. from part in camera.Object.Parent!.AllBelow<MeshRenderer>()
           where part.Mesh is not null && part.Shadows != ShadowCasting.Only && camera.CanSee(part.Bounds)
           from number in Enumerable.Range(0, part.Mesh!.PartEnds.Count)
           group part by (part.Mesh, number, Material: part.MaterialOf(number)) into same
           orderby same.Key.Material.IsTransparent, same.Key.Material.Number
           select Make(same.Key.Mesh!, same.Key.number, same.Key.Material, [.. same.SelectMany(PlacesOf)]),
    ];

    static Batch Make(Stage.Mesh mesh, int part, Stage.Material material, Matrix4x4[] places)
    {
        var buffer = new InstanceBuffer();
        buffer.Fill(places);
        return new(mesh, part, material, buffer, places.Length);
    }

    static IEnumerable<Matrix4x4> PlacesOf(MeshRenderer part) => part is MeshInstances { Scatter: { } scatter }
        ? scatter.Places.ToArray().Select(place => place * part.Object.ToWorld)
        : [part.Object.ToWorld];

    /// Reuses the light and the shadows of the last frame that the engine has drawn.
    static void Draw(List<Batch> batches)
    {
        Raylib.BeginDrawing();
        Rlgl.ClearScreenBuffers();
        Stage.Shader.Sky.Use();
        Rlgl.EnableVertexArray(nothing.Value);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Stage.Shader? shader = null;
        foreach (var (mesh, part, material, places, count) in batches)
        {
            if (material.IsTransparent) Rlgl.EnableColorBlend();
            if (shader != material.Shader) (shader = material.Shader).Use();
            material.Apply(shader);
            Rlgl.EnableVertexArray(mesh.Upload(part));
            places.Bind(0);
            Rlgl.DrawVertexArrayInstanced(0, mesh.Count(part), count);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Raylib.EndDrawing();
    }

    /// Percentage of pixels that differ between the two pictures.
    static double Compare(Action ours, Action theirs)
    {
        ours();
        byte[] one = Read();
        theirs();
        byte[] other = Read();
        return Enumerable.Range(0, one.Length / 4).Count(i => Enumerable.Range(i * 4, 3).Any(at => Math.Abs(one[at] - other[at]) > 12)) * 400.0 / one.Length;
    }

    static unsafe byte[] Read()
    {
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        byte* pixels = Rlgl.ReadScreenPixels(width, height);
        byte[] read = new ReadOnlySpan<byte>(pixels, width * height * 4).ToArray();
        NativeMemory.Free(pixels);
        return read;
    }
}
