using System.Numerics;
using Stage;

namespace Hollyrest.Backend.Gardens;

/// Takes the pictures of items for lists and cards. All models stand on the same line above a soft shadow, and the background is transparent.
public static class ItemPictures
{
    const float FieldOfView = 20;

    /// Shares of the picture: how much of it a thing may fill, and where its lower edge lies.
    static readonly (float Wide, float High, float Line) airy = (0.88f, 0.82f, 0.1f), close = (0.96f, 0.89f, 0.075f);

    static readonly Hour light = Hour.Noon with
    {
        SunAngles = new(-46, 350, 0),
        SkyLight = new(0.56f, 0.64f, 0.75f),
        GroundLight = new(0.44f, 0.40f, 0.32f),
        HazeStart = 1000,
        Lamplight = 0.5f,
    };
    static readonly Material dark = new("shadow", Shader.Plain) { IsTransparent = true };

    /// Takes a PNG, with a smaller margin if the picture is often shown small. Any thread can call this; it fails without a display.
    public static Task<byte[]> Take(Bundle item, int size, bool isOftenSmall = false) => Take(item, size, size, isOftenSmall ? close : airy);

    /// <inheritdoc cref="Take(Bundle, int, bool)"/>
    public static Task<byte[]> Take(Bundle item, int width, int height) => Take(item, width, height, airy);

    static Task<byte[]> Take(Bundle item, int width, int height, (float Wide, float High, float Line) share) => Studio.DrawIsolated(() =>
    {
        var studio = new SceneObject("studio");
        try
        {
            var thing = ((SceneObject)item.LoadNow(item.Names[0])!).Copy(studio);
            var sun = light.Light(studio);
            var camera = new SceneObject("camera", studio).Add<Camera>();
            (camera.Clear, camera.ClearColor, camera.FieldOfView) = (CameraClear.Color, Color.Clear, FieldOfView);
            Vector3[] points = [.. thing.AllBelow<MeshRenderer>().SelectMany(PointsOf)];
            var room = points.Aggregate(Vector3.Max) - points.Aggregate(Vector3.Min);
            float size = room.Length();
            // Flat models are seen from further above.
            camera.Object.LocalAngles = new(float.Lerp(-42, -13, Math.Clamp(room.Y / size * 4 - 0.2f, 0, 1)), 28, 0);
            new Framing(camera, points).Fill(width / (float)height, share.Wide, share.High, share.Line);
            (sun.ShadowDistance, sun.ShadowBias, sun.ShadowSoftness, camera.Near, camera.Far) = (size, 0.003f, 2, size * 0.5f, size * 20);
            // Weak shadows keep the colours of flowers that stand behind others.
            sun.ShadowStrength = 0.55f;
            PutShadows(studio, thing, size);
            using var picture = Studio.Photograph(camera, width, height);
            return picture.ToPng();
        }
        finally { studio.DestroyNow(); }
    });

    static IEnumerable<Vector3> PointsOf(MeshRenderer part)
    {
        var place = part.Object.ToWorld;
        return part.Mesh!.Vertices.ToArray().Select(static vertex => vertex.Position).Distinct().Select(point => Vector3.Transform(point, place));
    }

    /// Adds a soft shadow below each part that stands on the ground. It is a little wider than the part's foot if more hangs over it.
    static void PutShadows(SceneObject studio, SceneObject thing, float size)
    {
        float ground = studio.Position.Y;
        while (thing.Children is [var only]) thing = only;
        foreach (var part in thing.Children is [] ? [thing] : thing.Children)
        {
            Vector3[] points = [.. part.AllBelow<MeshRenderer>().SelectMany(PointsOf)];
            if (points.Length == 0
                || points.Min(static point => point.Y) > ground + size * 0.06f
                || points.Max(static point => point.Y) < ground + size * 0.02f)
                continue;
            Vector3 low = points.Aggregate(Vector3.Min), high = points.Aggregate(Vector3.Max);
            Vector3[] foot = [.. points.Where(point => point.Y < low.Y + (high.Y - low.Y) * 0.15f)];
            Vector3 from = Vector3.Lerp(foot.Aggregate(Vector3.Min), low, 0.35f), to = Vector3.Lerp(foot.Aggregate(Vector3.Max), high, 0.35f);
            var below = new SceneObject("shadow", studio) { Position = ((from + to) / 2) with { Y = ground + 0.001f }, LocalScale = (to - from) * 0.62f };
            var shadow = below.Add<MeshRenderer>();
            (shadow.Mesh, shadow.SharedMaterial, shadow.Shadows) = (MakeShadowDisc(), dark, ShadowCasting.Off);
        }
    }

    /// A disc that fades towards its rim.
    static Mesh MakeShadowDisc()
    {
        const int Sides = 32, Rings = 8;
        var mesh = new MeshBuilder();
        for (int ring = 0; ring < Rings; ring++)
            for (int side = 0; side < Sides; side++)
                mesh.Quad(At(ring, side), At(ring, side + 1), At(ring + 1, side + 1), At(ring + 1, side), Shade(ring), Shade(ring + 1));
        return mesh.Build("shadow");

        static Vector3 At(int ring, int side) => Ways.Around(side * MathF.Tau / Sides, ring / (float)Rings);
        static Color Shade(int ring) => Color.Parse("#1E2C1A").WithAlpha(0.66f * (0.5f + 0.5f * MathF.Cos(ring * MathF.PI / Rings)));
    }
}
