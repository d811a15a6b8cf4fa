using System.Numerics;

namespace Stage;

public enum CameraClear { Sky, Color }

/// Draws what stands in front of it, onto the window or into a texture. It looks along its object's forward.
[KeptInCopies]
public sealed class Camera : Component
{
    internal static List<Camera> Active => Cast.Current.Cameras;

    /// Whether the window shows a 3D scene behind the canvas.
    public static bool IsInWindow => Active.Exists(static camera => camera.Target is null);

    /// Cameras draw in ascending order.
    public float Order { get; set; }

    /// Layer of objects that are only drawn into textures. Their changes don't cause the garden in the window to be drawn again.
    public const int PreviewLayer = 30;

    /// Layer of a background garden with a camera of its own, so that another garden can be built in the same place.
    public const int BackgroundLayer = 29;

    public int LayerMask { get; set; } = ~(1 << PreviewLayer | 1 << BackgroundLayer);

    public CameraClear Clear { get; set; }
    public Color ClearColor { get; set; } = Color.Black;

    /// Vertical, in degrees.
    public float FieldOfView { get; set; } = 60;

    /// Smallest horizontal field of view, in degrees. A narrow picture gets a larger vertical one instead.
    public float MinHorizontalFieldOfView { get; set; }

    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 200;

    /// Height of an orthographic projection in metres, or null for perspective.
    public float? OrthographicHeight { get; set; }

    /// The part of the picture that the field of view applies to, as fractions from the lower left. The rest shows what lies around it.
    public Rect Frame { get; set; } = new(0, 0, 1, 1);

    /// The texture to draw into, or null for the window.
    public RenderTexture? Target { get; set; }

    public (int Width, int Height) Size => Target is { } target ? (target.Width, target.Height) : (Machine.ScreenWidth, Machine.ScreenHeight);

    /// The view matrix, without the scale of the objects above the camera.
    public Matrix4x4 View => Matrix4x4.CreateTranslation(-Object.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Object.Rotation));

    public Matrix4x4 ProjectionMatrix
    {
        get
        {
            var (width, height) = Size;
            float aspect = width * Frame.Width / (height * Frame.Height);
            var lens = OrthographicHeight is { } tall
                ? Projection.Orthographic(tall * aspect, tall, Near, Far)
                : Projection.Perspective(GetVerticalFieldOfView(aspect), aspect, Near, Far);
            return lens * Projection.Into(Frame);
        }
    }

    float GetVerticalFieldOfView(float aspect) =>
        MathF.Max(FieldOfView, MathF.Atan(MathF.Tan(MinHorizontalFieldOfView * MathF.PI / 360) / aspect) * 360 / MathF.PI);

    internal Matrix4x4 ViewProjection => View * ProjectionMatrix;

    /// Where a point of the garden is on the screen, in pixels from the lower left, and how far in front of the camera; behind it that is negative.
    public Vector3 ToScreen(Vector3 world)
    {
        var at = Vector4.Transform(world, ViewProjection);
        var (width, height) = Size;
        float depth = -Vector3.Transform(world, View).Z;
        return new((at.X / at.W + 1) / 2 * width, (at.Y / at.W + 1) / 2 * height, depth);
    }

    public Ray RayThrough(Vector2 screen)
    {
        var (near, far) = (Unproject(screen, -1), Unproject(screen, 1));
        return new(near, Vector3.Normalize(far - near));
    }

    /// The point behind a point of the screen, this many metres in front of the camera.
    public Vector3 ToWorld(Vector2 screen, float depth)
    {
        var ray = RayThrough(screen);
        float along = Vector3.Dot(ray.Direction, Object.Forward);
        return ray.At((depth - Vector3.Dot(ray.Origin - Object.Position, Object.Forward)) / along);
    }

    Vector3 Unproject(Vector2 screen, float depth)
    {
        Matrix4x4.Invert(ViewProjection, out var back);
        var (width, height) = Size;
        var at = Vector4.Transform(new Vector4(screen.X / width * 2 - 1, screen.Y / height * 2 - 1, depth, 1), back);
        return new Vector3(at.X, at.Y, at.Z) / at.W;
    }

    public bool CanSee(Bounds box) => new Frustum(ViewProjection).Touches(box);

    public override void OnEnable() => Active.Add(this);
    public override void OnDisable() => Active.Remove(this);

    /// Draws into the target at once, without waiting for the next frame.
    public void Render()
    {
        if (Target is null) throw new InvalidOperationException($"{this} has no texture to draw into.");
        SpaceRenderer.Draw(this);
    }
}
