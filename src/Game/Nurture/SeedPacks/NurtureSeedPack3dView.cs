using System.Numerics;

namespace Hollyrest;

/// Renders seed packs in a small 3D scene, where they come out of their box, turn with the finger, and fly to the nursery's tab.
public class NurtureSeedPack3dView : Layout
{
    /// Distance from the camera to the packs, in metres.
    public const float Depth = 2.9f;

    readonly CameraImage image = null!;
    readonly RotationController rotationController = null!;

    /// Places on the screen of the box and of the unboxed pack.
    readonly Rectangle boxPoint = null!, unboxedPoint = null!;

    PreviewScene? stage;
    NurtureSeedPack3d? pack;

    public NurtureSeedPack3dUnboxAnim UnboxAnim { get; private set; } = null!;

    public PreviewScene Stage => stage ??= Build();
    public bool IsPackPrinted => pack is { IsPrinted: true };

    PreviewScene Build()
    {
        var built = new PreviewScene("seed packs");
        (built.Camera.FieldOfView, built.Camera.MinHorizontalFieldOfView, built.Camera.Object.LocalPosition, built.ShadowDistance) =
            (30, 14.5f, new(0, 0, Depth), 2.5f);
        built.Around.AmbientIntensity = 0.85f;
        image.Camera = built.Camera;
        return built;
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        NurtureData? plant = null;
        if (!CheckData(data, ref plant)) return;
        if (pack is null)
        {
            pack = new(Stage);
            UnboxAnim = new(this, pack);
        }
        pack.SetData(plant);
        rotationController.Target = pack.Paper;
    }

    /// Converts a point on the screen to the position behind it in the 3D scene, at the packs' distance.
    public Vector3 ToWorld(Vector2 screen) => image.ToWorld(screen, Depth);
    public Vector3 BoxPosition => ToWorld(boxPoint.WorldArea.Center);
    public Vector3 UnboxedPosition => ToWorld(unboxedPoint.WorldArea.Center);

    /// Returns the packet's flight to the nursery's tab, or null if the tab isn't on the screen. The packet first moves to the given height, a fraction of the
    /// screen's height.
    public Sequence? FlyToNursery(SceneObject packet, float height)
    {
        if (CanvasManager.Instance?.FindUITarget(FooterTab) is not { } tab) return null;
        var end = tab.Rectangle.WorldArea.Center;
        return new Sequence()
            .Insert(0, packet.RotateTo(Vector3.Zero, 1))
            .Insert(0, packet.ScaleTo(packet.LocalScale * 0.85f, 1))
            .Insert(0, packet.MoveTo(ToWorld(end with { Y = Machine.ScreenHeight * height }), 1).Ease(Ease.OutQuad))
            .Insert(1, packet.MoveTo(ToWorld(end), 0.3).Ease(Ease.InQuad))
            .Insert(1, packet.ScaleTo(0.1f, 0.3).Ease(Ease.InQuad))
            .Append(() => packet.ActiveSelf = false);
    }

    public const string FooterTab = "footerTab3";

    public override void Clear()
    {
        base.Clear();
        image.Camera = null;
        pack?.Destroy();
        stage?.Destroy();
        (pack, stage) = (null, null);
    }

    public override void OnDestroy() => stage?.Destroy();
}
