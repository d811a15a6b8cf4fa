using System.Numerics;
using SkiaSharp;
using Stage;

public sealed class DrawingTests : SpaceTest
{
    const int Middle = Size / 2;

    static readonly SKColor red = SKColors.Red, black = SKColors.Black;

    /// A box one metre wide, without light unless told otherwise.
    static MeshRenderer Box(Vector3 at, Color color, Shader? shader = null)
    {
        var renderer = new SceneObject("box") { LocalPosition = at }.Add<MeshRenderer>();
        renderer.Mesh = new MeshBuilder().Box(Vector3.Zero, Vector3.One, Color.White, Color.White).Build("box");
        renderer.SharedMaterial = new("paint", shader ?? Shader.Plain) { Color = color };
        return renderer;
    }

    [Fact]
    public void The_nearer_thing_hides_the_farther_one_and_up_is_up() => OnCard(() =>
    {
        Box(new(0, 0, -3), Color.Parse("#FF0000"));
        Box(new(0, 0, -6), Color.Parse("#0000FF"));
        Box(new(0, 1.5f, -4), Color.Parse("#00FF00"));
        using var seen = Draw();
        Assert.Equal(red, seen.GetPixel(Middle, Middle));
        Assert.Equal(new SKColor(0, 255, 0), seen.GetPixel(Middle, Size / 6));
        Assert.Equal(black, seen.GetPixel(2, Middle));
    });

    [Fact]
    public void Lines_for_developers_stand_in_space_as_long_as_they_are_asked_for() => OnCard(() =>
    {
        Box(new(0, 0, -3), Color.White);
        DebugLines.Draw(new(0, -9, -6), new(0, 9, -6), Color.Parse("#FF0000"), seconds: 1);
        DebugLines.Draw(new(-9, 0, -6), new(9, 0, -6), Color.Parse("#0000FF"), depthTest: false);
        using var now = Draw();
        Assert.Equal((true, false, true), (Shows(now, red, 4), Shows(now, red, Middle - 5), Shows(now, SKColors.Blue, Middle)));
        Loop.Step();
        using var next = Draw();
        Assert.Equal((true, false), (Shows(next, red, 4), Shows(next, SKColors.Blue, Middle)));
        Loop.Step(1);
        using var later = Draw();
        Assert.False(Shows(later, red, 4));

        // A line as thin as that may fall to either side of the middle.
        static bool Shows(SKBitmap seen, SKColor color, int y) =>
            new[] { 0, -1 }.Any(d => seen.GetPixel(Middle + d, y) == color || seen.GetPixel(Middle, y + d) == color);
    });

    [Fact]
    public void A_camera_sees_its_layers_only() => OnCard(() =>
    {
        Box(new(0, 0, -3), Color.Parse("#FF0000")).Object.Layer = 5;
        using var with = Draw(static camera => camera.LayerMask = 1 << 5);
        using var without = Draw(static camera => camera.LayerMask = ~(1 << 5));
        Assert.Equal((red, black), (with.GetPixel(Middle, Middle), without.GetPixel(Middle, Middle)));
    });

    [Fact]
    public void Copies_of_a_mesh_stand_where_their_object_does() => OnCard(() =>
    {
        var box = Box(new(0, 0, -3), Color.Parse("#FF0000"));
        var copies = new SceneObject("copies") { LocalPosition = new(0, 0, -3) }.Add<MeshInstances>();
        (copies.Mesh, copies.SharedMaterial, copies.Scatter) = (box.Mesh, box.SharedMaterial, new("row", [Matrix4x4.CreateTranslation(1, 0, 0)]));
        box.Object.ActiveSelf = false;
        using var before = Draw();
        copies.Object.LocalPosition = new(-2, 0, -3);
        using var after = Draw();
        Assert.Equal((black, red), (before.GetPixel(Size / 6, Middle), before.GetPixel(Size * 5 / 6, Middle)));
        Assert.Equal((red, black), (after.GetPixel(Size / 6, Middle), after.GetPixel(Size * 5 / 6, Middle)));
        Assert.Equal(-1, copies.Bounds.Center.X);
    });

    [Fact]
    public void Own_materials_change_one_thing_and_shared_ones_all() => OnCard(() =>
    {
        var left = Box(new(-1, 0, -3), Color.White);
        var right = Box(new(1, 0, -3), Color.White);
        right.SharedMaterial = left.SharedMaterial;
        right.Material!.Color = Color.Parse("#FF0000");
        left.SharedMaterial!.Color = Color.Parse("#0000FF");
        using var seen = Draw();
        Assert.Equal((SKColors.Blue, red), (seen.GetPixel(Size / 6, Middle), seen.GetPixel(Size * 5 / 6, Middle)));
    });

    [Fact]
    public void Every_part_of_a_mesh_has_its_own_material() => OnCard(() =>
    {
        var renderer = new SceneObject("pair").Add<MeshRenderer>();
        Vertex[] left = BoxAt(-1), right = BoxAt(1);
        renderer.Mesh = new("pair", [.. left, .. right], left.Length, left.Length + right.Length);
        renderer.SharedMaterials =
        [
            new("left", Shader.Plain) { Color = Color.Parse("#0000FF") },
            new("right", Shader.Plain) { Color = Color.Parse("#FF0000") },
        ];
        using var seen = Draw();
        Assert.Equal((SKColors.Blue, red), (seen.GetPixel(Size / 6, Middle), seen.GetPixel(Size * 5 / 6, Middle)));

        static Vertex[] BoxAt(float x) => [.. new MeshBuilder().Box(new(x, 0, -3), Vector3.One, Color.White, Color.White).Build("box").Vertices];
    });

    [Theory]
    [InlineData(ShadowCasting.On, true, true)]
    [InlineData(ShadowCasting.Off, true, false)]
    [InlineData(ShadowCasting.Only, false, true)]
    public void A_thing_may_be_seen_without_shadow_or_its_shadow_without_it(ShadowCasting casting, bool isSeen, bool darkens) => OnCard(() =>
    {
        var ground = Box(new(0, -2, -5), Color.White, Shader.Lit);
        ground.Object.LocalScale = new(20, 1, 20);
        // The sun shines from the left, so that the shadow is to the right of the box.
        new SceneObject("sun") { LocalAngles = new(-45, -90, 0) }.Add<Sun>();
        using var before = Draw(LookDown);
        Box(new(0, 0, -5), Color.Parse("#FF0000")).Shadows = casting;
        using var after = Draw(LookDown);
        Assert.Equal(isSeen, after.GetPixel(Middle, Middle) == red);
        Assert.Equal(darkens, after.GetPixel(Size * 2 / 3, Middle).Green < before.GetPixel(Size * 2 / 3, Middle).Green - 40);
    });

    [Fact]
    public void Kept_shadows_are_drawn_anew_for_what_comes_and_moves() => OnCard(() =>
    {
        var ground = Box(new(0, -2, -5), Color.White, Shader.Lit);
        ground.Object.LocalScale = new(20, 1, 20);
        new SceneObject("sun") { LocalAngles = new(-45, -90, 0) }.Add<Sun>().KeepsShadows = true;
        using var before = Draw(LookDown);
        var thing = Box(new(0, 0, -5), Color.Parse("#FF0000"));
        using var placed = Draw(LookDown);
        thing.Object.Position = new(-3, 0, -5);
        using var moved = Draw(LookDown);
        Assert.Equal((true, false), (IsDark(placed), IsDark(moved)));

        bool IsDark(SKBitmap seen) => seen.GetPixel(Size * 2 / 3, Middle).Green < before.GetPixel(Size * 2 / 3, Middle).Green - 40;
    });

    static void LookDown(Camera camera) => (camera.Object.Position, camera.Object.LocalAngles) = (new(0, 6, -5), new(-90, 0, 0));

    [Fact]
    public void A_material_that_only_catches_shadows_is_clear_elsewhere() => OnCard(() =>
    {
        var catcher = Box(new(0, -2, -5), Color.Parse("#0000FF"), Shader.Lit);
        catcher.Object.LocalScale = new(20, 1, 20);
        catcher.SharedMaterial!.IsShadowCatcher = true;
        new SceneObject("sun") { LocalAngles = new(-45, -90, 0) }.Add<Sun>();
        Box(new(0, 0, -5), Color.Parse("#FF0000"), Shader.Lit);
        using var seen = Draw(LookDown);
        Assert.Equal(SKColors.Blue, seen.GetPixel(Size * 2 / 3, Middle));
        Assert.Equal(black, seen.GetPixel(Size / 4, Middle));
        Assert.InRange(seen.GetPixel(Middle, Middle).Red, 100, 255);
    });

    [Fact]
    public void Every_scene_is_seen_in_its_own_light_whatever_else_there_is() => OnCard(() =>
    {
        Box(new(0, 0, -3), Color.White, Shader.Lit);
        var golden = See(Hour.Golden);
        var dusk = See(Hour.Dusk);
        Assert.NotEqual(dusk.Box, golden.Box);
        Assert.NotEqual(dusk.Sky, golden.Sky);
        Assert.Equal(golden, See(Hour.Golden));

        static (SKColor Box, SKColor Sky) See(Hour hour)
        {
            var scene = new SceneObject("scene");
            hour.Light(scene);
            using var seen = Draw(camera =>
            {
                camera.Object.SetParent(scene);
                camera.Clear = CameraClear.Sky;
            });
            return (seen.GetPixel(Middle, Middle), seen.GetPixel(Middle, 2));
        }
    });

    public static TheoryData<Hour, bool> Evenings => new() { { Hour.Noon, false }, { Hour.Dusk, true } };

    [Theory, MemberData(nameof(Evenings), DisableDiscoveryEnumeration = true)]
    public void Lamps_show_in_the_evening(Hour hour, bool shows) => OnCard(() =>
    {
        hour.Light(new("scene"));
        Box(new(0, 0, -3), Color.White, Shader.Lit);
        using var without = Draw();
        new SceneObject("lamp") { LocalPosition = new(0, 0, -1.5f) }.Add<Lamp>();
        using var with = Draw();
        Assert.Equal(shows, with.GetPixel(Middle, Middle).Red > without.GetPixel(Middle, Middle).Red + 20);
    });

    [Fact]
    public void What_the_graphics_card_refuses_is_drawn_plainly() => OnCard(() =>
    {
        Box(new(0, 0, -3), Color.Parse("#FF0000"), new Shader("nonsense", "void main() { nonsense }\n// --- fragment ---\nvoid main() { }"));
        using var seen = Draw();
        Assert.Equal(red, seen.GetPixel(Middle, Middle));
        Assert.Contains(TakeErrors(), static error => error.Contains("refuses the shader nonsense"));
    });

    [Fact]
    public void A_texture_that_is_too_large_is_scaled_down() => OnCard(() =>
    {
        var box = Box(new(0, 0, -3), Color.White);
        var picture = new SKBitmap(Texture.MaxSize * 2, 2);
        picture.Erase(red);
        box.SharedMaterial!.Texture = new("wide", picture);
        using var seen = Draw();
        Assert.Equal(red, seen.GetPixel(Middle, Middle));
        Assert.Equal(Texture.MaxSize, box.SharedMaterial.Texture.Width);
    });

    [Fact]
    public void The_first_picture_is_like_the_second() => OnCard(() =>
    {
        var picture = new SKBitmap(2, 2);
        picture.Erase(SKColors.White);
        Box(new(0, 0, -3), Color.White, Shader.Lit).SharedMaterial!.Texture = new("new", picture);
        new SceneObject("sun") { LocalAngles = new(-30, 20, 0) }.Add<Sun>();
        using SKBitmap first = Draw(), second = Draw();
        Assert.Equal(second.Pixels, first.Pixels);
    });

    [Fact]
    public void Drawing_allocates_nothing() => OnCard(() =>
    {
        for (int i = 0; i < 20; i++) Box(new(i - 10, 0, -12), Color.White, i % 2 == 0 ? Shader.Lit : Shader.Plain).SharedMaterial!.IsTransparent = i % 3 == 0;
        new SceneObject("sun") { LocalAngles = new(-50, 30, 0) }.Add<Sun>();
        using var target = new RenderTexture(Size, Size);
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Target = target;
        for (int i = 0; i < 3; i++) camera.Render();
        long before = GC.GetAllocatedBytesForCurrentThread();
        camera.Render();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    });

    [Fact]
    public void Memory_on_the_card_is_free_again_once_nobody_holds_it() => OnCard(() =>
    {
        // The first drawing creates resources on the graphics card that all later ones share.
        DrawOne();
        Loop.Reset();
        GpuResource.ReleaseUnused();
        int before = GpuResource.Count;
        DrawOne();
        Loop.Reset();
        Assert.True(GpuResource.Count > before);
        GpuResource.ReleaseUnused();
        Assert.True(GpuResource.Count <= before);

        static void DrawOne()
        {
            Box(new(0, 0, -3), Color.White);
            Draw().Dispose();
        }
    });

    [Fact]
    public void A_point_in_space_and_its_place_on_the_screen_lead_to_each_other()
    {
        var camera = new SceneObject("camera") { LocalPosition = new(1, 2, 3), LocalAngles = new(-20, 35, 0) }.Add<Camera>();
        var point = new Vector3(-1, 0.5f, -4);
        var seen = camera.ToScreen(point);
        Assert.Equal(0, Vector3.Distance(point, camera.ToWorld(new(seen.X, seen.Y), seen.Z)), 3);
        var ray = camera.RayThrough(new(seen.X, seen.Y));
        Assert.Equal(0, Vector3.Distance(point, ray.At(Bounds.Around(point, new(0.01f)).Hit(ray)!.Value)), 1);
        Assert.True(camera.ToScreen(point + Vector3.UnitY).Y > seen.Y);
        Assert.True(camera.CanSee(Bounds.Around(point, Vector3.One)));
        Assert.False(camera.CanSee(Bounds.Around(camera.Object.Position - camera.Object.Forward * 5, Vector3.One)));
    }
}
