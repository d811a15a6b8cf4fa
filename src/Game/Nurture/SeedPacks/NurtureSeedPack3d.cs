using System.Numerics;
using SkiaSharp;

namespace Hollyrest;

/// A seed packet as a 3D object, with its plant printed on the front.
public sealed class NurtureSeedPack3d
{
    /// Size of the packet in metres. PrintWidth and PrintHeight are the pixels of its texture.
    const float Width = 0.5f, Height = 0.68f;
    const int PrintWidth = 512, PrintHeight = 696;

    /// Antialiasing: width in metres of the strip around the paper in which its edge fades out.
    const float Fade = 0.003f;

    /// Tint that compensates for the colour of the light on the packet, so that the print looks as drawn.
    static readonly Color printTint = Color.Parse("#E2E6F0");

    /// Magenta in place of a collection's colour that can't be parsed, so that content authors notice.
    static readonly Color unreadable = new(1, 0, 1);

    static readonly Lazy<Mesh> shape = new(Shape);

    readonly MeshRenderer renderer;
    Canvas? print;

    public NurtureSeedPack3d(PreviewScene stage)
    {
        Object = stage.AddEmpty("packet");
        renderer = stage.AddEmpty("paper", Object).Add<MeshRenderer>();
        renderer.Mesh = shape.Value;
        Object.LocalScale = Vector3.Zero;
    }

    public SceneObject Object { get; }

    /// The mesh. The player's finger rotates this object, while animations move its parent.
    public SceneObject Paper => renderer.Object;

    /// Whether the front shows the print. Until all images are loaded, the packet is blank paper.
    public bool IsPrinted { get; private set; }

    /// The print is rendered from the same layout that collections use.
    public void SetData(NurtureData plant)
    {
        Forget();
        IsPrinted = false;
        var edge = RarityLook.Of(plant).Paper.Colors;
        Wrap(new Material("packet") { Color = edge[0] }, new Material("packet") { Color = edge[^1] });
        print = Canvas.Create($"print of {plant.Name}");
        (print.OwnSize, print.ReferenceSize) = ((PrintWidth, PrintHeight), new(112, 152));
        if (CreateUtils.Create(print.Object, nameof(SeedPackImageLayout))?.Get<SeedPackImageLayout>() is not { } packet) return;
        packet.Rectangle.Fill();
        packet.SquareCorners();
        packet.OnImagesLoaded = Press;
        packet.Unreadable = unreadable;
        packet.SetData(plant);
    }

    async void Press()
    {
        if (print is not { } wanted || !Object.Exists()) return;
        using var image = await wanted.ToImageInBackground(PrintWidth, PrintHeight);
        var pixels = await Task.Run(() => Read(image));
        if (print != wanted || !Object.Exists())
        {
            pixels.Dispose();
            return;
        }
        var front = new Material("packet") { Texture = new("print", pixels), Color = printTint };
        front.Set("_Gloss", 0.12f);
        Wrap(front, renderer.SharedMaterials[1]);
        IsPrinted = true;
        Forget();
    }

    void Wrap(Material front, Material back)
    {
        var edge = front.Copy();
        edge.IsTransparent = true;
        renderer.SharedMaterials = [front, back, edge];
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

    // ---- the mesh ----

    /// Builds the mesh: thick in the middle, flat at the seams, with zigzag edges above and below. Its submeshes are the front, the back and the fading edge.
    static Mesh Shape()
    {
        const int Columns = 24, Rows = 16;
        var vertices = new List<Vertex>();
        foreach (float side in (ReadOnlySpan<float>)[1, -1])
            for (int row = 0; row < Rows; row++)
                for (int column = 0; column < Columns; column++)
                {
                    Vertex a = At(column, row, side), b = At(column + 1, row, side), c = At(column + 1, row + 1, side), d = At(column, row + 1, side);
                    vertices.AddRange(side > 0 ? [a, b, c, a, c, d] : [a, c, b, a, d, c]);
                }
        int paper = vertices.Count;
        Vertex[] edge =
        [
            .. Enumerable.Range(0, Columns).Select(static x => At(x, 0, 1)), .. Enumerable.Range(0, Rows).Select(static y => At(Columns, y, 1)),
            .. Enumerable.Range(0, Columns).Select(static x => At(Columns - x, Rows, 1)), .. Enumerable.Range(0, Rows).Select(static y => At(0, Rows - y, 1)),
        ];
        for (int i = 0; i < edge.Length; i++)
        {
            Vertex a = edge[i], b = edge[(i + 1) % edge.Length];
            vertices.AddRange([a, b, Faded(b), a, Faded(b), Faded(a)]);
        }
        return new("packet", [.. vertices], paper / 2, paper, vertices.Count);

        static Vertex At(int x, int y, float side)
        {
            Vector2 share = new(x / (float)Columns, y / (float)Rows);
            var point = Point(share, side);
            var right = Point(share + new Vector2(0.01f, 0), side) - point;
            var down = Point(share + new Vector2(0, 0.01f), side) - point;
            var normal = Vector3.Normalize(Vector3.Cross(right, down));
            if (y is 0 or Rows && x % 2 == 1) point.Y += y == 0 ? 0.012f : -0.012f;
            return new(point, side > 0 ? normal : -normal, uint.MaxValue, new(share.X, 1 - share.Y));
        }

        static Vertex Faded(Vertex at) => at with { Position = at.Position * new Vector3(1 + Fade * 2 / Width, 1 + Fade * 2 / Height, 1), Color = 0 };
    }

    static Vector3 Point(Vector2 share, float side)
    {
        var from = share * 2 - Vector2.One;
        float full = Math.Max(0, 1 - MathF.Pow(Math.Abs(from.X), 3)) * Math.Max(0, 1 - MathF.Pow(Math.Abs(from.Y) / 0.86f, 4));
        return new(from.X * Width / 2, from.Y * Height / 2, side * (0.002f + 0.035f * MathF.Sqrt(full)));
    }
}
