using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Lays out a garden with a path, a bench, beds, pots, trees and a lawn.
public static class GardenMaker
{
    static readonly Material material = new("garden");

    public static SceneObject PathToTheBench()
    {
        var garden = new SceneObject("Path to the Bench");
        var random = new Random(7);
        Put(garden, Things.Land(1), Vector3.Zero).Shadows = ShadowCasting.Off;
        Put(garden, Plants.Hedge(2, 26), new(0, 0, -7.4f));
        Put(garden, Plants.Tree(3, Palette.LeafDark, Palette.Leaf, 5.8f), new(-4.4f, 0, -3.4f));
        Put(garden, Plants.Tree(4, Palette.BlossomDark, Palette.Blossom, 6.2f), new(4.6f, 0, -3.6f));
        Put(garden, Plants.Tree(5, Palette.Leaf, Palette.LeafLight, 5), new(-2.3f, 0, -8.8f));
        Put(garden, Plants.Tree(6, Palette.Leaf, Palette.LeafLight, 5.2f), new(2.6f, 0, -9f));
        Put(garden, Things.Bench(), new(0.15f, 0, -4.6f));
        Put(garden, Plants.Bush(8, Palette.Leaf, Palette.LeafLight), new(-1.5f, 0, -3.9f));
        for (int i = 0; i < 11; i++)
        {
            float t = i / 10f;
            var at = PathAt(t);
            Put(garden, Things.Stone(20 + i), at, 20 * random.NextSingle(), 0.72f + t * 0.35f);
        }
        Bed(garden, new(-2.75f, 0, -1.3f), 1.9f, 1.2f, 31);
        Bed(garden, new(2.75f, 0, -1.9f), 2, 1.1f, 32);
        Put(garden, Things.Pot(Palette.TealDark, Palette.Teal, 0.7f), new(-1.45f, 0, 0.9f));
        Put(garden, Plants.Hosta(33, 0.75f), new(-1.45f, 0.6f, 0.9f));
        Put(garden, Things.Pot(Palette.ClayDark, Palette.Clay, 0.75f), new(1.75f, 0, 0.6f));
        Put(garden, Plants.Bush(34, Palette.Leaf, Palette.LeafLight, 0.36f), new(1.75f, 0.62f, 0.6f));
        Grass(garden, random);
        return garden;
    }

    /// From the bench towards the visitor.
    static Vector3 PathAt(float t) => new(-0.25f + MathF.Sin(t * 2.6f) * 0.75f * t + t * 0.25f, 0, -4 + t * 6);

    static void Bed(SceneObject garden, Vector3 at, float width, float depth, int seed)
    {
        Put(garden, Things.Bed(width, depth), at);
        Put(garden, Plants.Flowers(seed, 16, new(width * 0.8f, depth * 0.7f)), at + Vector3.UnitY * 0.26f);
    }

    static void Grass(SceneObject garden, Random random)
    {
        for (int kind = 0; kind < 3; kind++)
        {
            var places = new List<Matrix4x4>();
            while (places.Count < 900)
            {
                var at = new Vector3(random.NextSingle() * 14 - 7, 0, random.NextSingle() * 12 - 7.5f);
                if (IsOnPath(at)) continue;
                places.Add(Matrix4x4.CreateScale(0.7f + random.NextSingle() * 0.9f) * Matrix4x4.CreateRotationY(random.NextSingle() * MathF.Tau) * Matrix4x4.CreateTranslation(at));
            }
            var grass = new SceneObject($"grass {kind}", garden).Add<MeshInstances>();
            (grass.Mesh, grass.SharedMaterial, grass.Shadows) = (Plants.Blade(40 + kind), material, ShadowCasting.Off);
            grass.Scatter = new($"grass {kind}", [.. places]);
        }
    }

    static bool IsOnPath(Vector3 at) => Math.Clamp((at.Z + 4) / 6, 0, 1) is var t && MathF.Abs(PathAt(t).X - at.X) < 0.5f && at.Z > -4.5f;

    static MeshRenderer Put(SceneObject garden, Mesh mesh, Vector3 at, float turn = 0, float scale = 1)
    {
        var renderer = new SceneObject(mesh.Name, garden) { LocalPosition = at, LocalAngles = new(0, turn, 0), LocalScale = new(scale) }.Add<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterial) = (mesh, material);
        return renderer;
    }
}
