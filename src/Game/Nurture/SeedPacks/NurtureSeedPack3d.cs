using System.Numerics;
using SkiaSharp;

namespace Hollyrest;

/// A packet of seeds in space, printed with its plant.
public sealed class NurtureSeedPack3d
{
    /// In metres, and pixels of its print.
    const float Width = 0.5f, Height = 0.68f;
    const int PrintWidth = 512, PrintHeight = 696;

    static readonly Lazy<Mesh> shape = new(Shape);

    readonly MeshRenderer renderer;
    Canvas? print;

    public NurtureSeedPack3d(StillLife stage)
    {
        Object = stage.AddEmpty("packet");
        renderer = stage.AddEmpty("paper", Object).Add<MeshRenderer>();
        renderer.Mesh = shape.Value;
        Object.LocalScale = Vector3.Zero;
    }

    public SceneObject Object { get; }

    /// Turns with the finger, within the packet's own way.
    public SceneObject Paper => renderer.Object;

    /// Until its pictures have come, it is plain paper.
    public bool IsPrinted { get; private set; }

    /// The print is the packet as it lies in the collection.
    public void SetData(NurtureData plant)
    {
        Forget();
        IsPrinted = false;
        var edge = RarityLook.Of(plant).Paper.Colors;
        renderer.SharedMaterials = [new Material("packet") { Color = edge[0] }, new Material("packet") { Color = edge[^1] }];
        print = Canvas.Create($"print of {plant.Name}");
        (print.OwnSize, print.ReferenceSize) = ((PrintWidth, PrintHeight), new(112, 152));
        if (CreateUtils.Create(print.Object, nameof(SeedPackImageLayout))?.Get<SeedPackImageLayout>() is not { } packet) return;
        packet.Rectangle.Fill();
        packet.SetCorners(0);
        packet.OnImagesLoaded = Press;
        packet.SetData(plant);
    }

    async void Press()
    {
        if (print is not { } wanted || !Object.Exists()) return;
        using var image = await wanted.ToImageAside(PrintWidth, PrintHeight);
        var pixels = await Task.Run(() => Read(image));
        if (print != wanted || !Object.Exists())
        {
            pixels.Dispose();
            return;
        }
        var front = new Material("packet") { Texture = new("print", pixels) };
        front.Set("_Gloss", 0.12f);
        renderer.SharedMaterials = [front, renderer.SharedMaterials[^1]];
        IsPrinted = true;
        Forget();
    }

    static SKBitmap Read(SKImage image)
    {
        var pixels = new SKBitmap(new SKImageInfo(PrintWidth, PrintHeight, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        image.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        return pixels;
    }

    void Forget()
    {
        print?.Object.Destroy();
        print = null;
    }

    public void Destroy()
    {
        Forget();
        if (Object.Exists()) Object.Destroy();
    }

    // ---- the paper ----

    /// Full in the middle, flat at the seams, cut in zigzag above and below. The front is one part, the back another.
    static Mesh Shape()
    {
        const int Columns = 24, Rows = 16;
        var vertices = new List<Vertex>();
        foreach (float side in (ReadOnlySpan<float>)[1, -1])
            for (int row = 0; row < Rows; row++)
                for (int column = 0; column < Columns; column++)
                {
                    Vertex a = At(column, row), b = At(column + 1, row), c = At(column + 1, row + 1), d = At(column, row + 1);
                    vertices.AddRange(side > 0 ? [a, b, c, a, c, d] : [a, c, b, a, d, c]);

                    Vertex At(int x, int y)
                    {
                        Vector2 share = new(x / (float)Columns, y / (float)Rows);
                        var point = Point(share, side);
                        var right = Point(share + new Vector2(0.01f, 0), side) - point;
                        var down = Point(share + new Vector2(0, 0.01f), side) - point;
                        var normal = Vector3.Normalize(Vector3.Cross(right, down));
                        if (y is 0 or Rows && x % 2 == 1) point.Y += y == 0 ? 0.012f : -0.012f;
                        return new(point, side > 0 ? normal : -normal, uint.MaxValue, new(share.X, 1 - share.Y));
                    }
                }
        return new("packet", [.. vertices], vertices.Count / 2, vertices.Count);
    }

    static Vector3 Point(Vector2 share, float side)
    {
        var from = share * 2 - Vector2.One;
        float full = Math.Max(0, 1 - MathF.Pow(Math.Abs(from.X), 3)) * Math.Max(0, 1 - MathF.Pow(Math.Abs(from.Y) / 0.86f, 4));
        return new(from.X * Width / 2, from.Y * Height / 2, side * (0.002f + 0.035f * MathF.Sqrt(full)));
    }
}
