using System.Numerics;
using SkiaSharp;
using Stage;

public sealed class SkiaInMemoryTests : SpaceTest
{
    const int Width = 150, Height = 324;

    /// Canvas with a blurred area in its middle, and without one.
    [Theory, InlineData(typeof(SkiaInMemory), 0), InlineData(typeof(SkiaInMemory), 40), InlineData(typeof(SkiaOnGl), 0), InlineData(typeof(SkiaOnGl), 40)]
    public void Drawn_in_strips_or_on_the_card_a_canvas_looks_as_if_it_were_drawn_at_once(Type kind, float blur)
    {
        var canvas = Canvas.Create();
        var page = Templates.Parse("""
            <Box gradient="#FFE3A8 #4E9F3D" margin="40">
              <Box color="white" radius="90" size="420 700" rotation="20" outlineWidth="9" outlineColor="#D95070"/>
              <Label text="Tulips" size="120" color="#2B3A2B"/>
              <Image name="glass" color="#E0E0F0" size="500 900"/>
            </Box>
            """)!.Copy(canvas.Object);
        var glass = page.Find("glass")!.Get<Image>()!;
        (glass.Blur, glass.Enabled) = (blur, blur > 0);
        using var expected = SKBitmap.FromImage(canvas.ToImage(Width, Height, Window.Background));
        OnCard(() =>
        {
            using var skia = Open(kind);
            for (int frame = 0; frame < 3; frame++)
            {
                skia.Draw(Width, Height, onto =>
                {
                    onto.Clear(Window.Background);
                    canvas.Draw(onto, Width, Height);
                });
                using var seen = skia.Read();
                // Graphics cards differ in how they smooth edges.
                Assert.InRange(Difference(expected, seen), 0, 40);
            }
        });
    }

    [Fact]
    public void A_glass_over_the_whole_window_keeps_what_it_saw_for_a_moment() => OnCard(() =>
    {
        using var skia = new SkiaInMemory();
        var canvas = Canvas.Create();
        var page = Templates.Parse("""
            <Object><Box name="light" color="#FFF"/><Image name="glass" color="#0F0"/><Box name="front" color="#F00" size="200 200"/></Object>
            """)!.Copy(canvas.Object);
        page.Rectangle!.Fill();
        foreach (string name in (string[])["light", "glass"]) page.Find(name)!.Rectangle!.Fill();
        var (light, glass, front) = (page.Find("light")!, page.Find("glass")!.Get<Image>()!, page.Find("front")!);
        (glass.Blur, glass.CachesBackdrop) = (30, true);
        (Machine.ScreenWidth, Machine.ScreenHeight) = (Width, Height);
        Assert.Equal((SKColors.Lime, SKColors.Red), See());
        Assert.False(Canvas.NeedsRedraw);
        (light.ActiveSelf, front.ActiveSelf) = (false, false);
        Assert.Equal((SKColors.Lime, SKColors.Lime), See());
        // The window needs another frame, until the blurred background has been updated.
        Assert.True(Canvas.NeedsRedraw);
        glass.Enabled = false;
        SKColor ground = Window.Background;
        Assert.Equal((ground, ground), See());

        (SKColor, SKColor) See()
        {
            skia.Draw(Width, Height, Canvas.DrawAll);
            using var seen = skia.Read();
            return (seen.GetPixel(9, 9), seen.GetPixel(Width / 2, Height / 2));
        }
    });

    /// Popups fade in and out like this, over many frames.
    [Fact]
    public void While_a_glass_over_the_whole_window_fades_what_lies_behind_is_drawn_once() => OnCard(() =>
    {
        using var skia = new SkiaInMemory();
        var page = Templates.Parse("""<Object><Box name="light" color="#FFF"/><Image name="glass" color="#000"><With><CanvasGroup/></With></Image></Object>""")!
            .Copy(Canvas.Create().Object);
        foreach (var one in (SceneObject[])[page, .. page.Children]) one.Rectangle!.Fill();
        var glass = page.Find("glass")!.Get<Image>()!;
        (glass.CachesBackdrop, Machine.ScreenWidth, Machine.ScreenHeight) = (true, Width, Height);
        foreach (float share in (float[])[0.2f, 0.6f, 1, 0.4f])
        {
            (glass.Blur, glass.Object.Get<CanvasGroup>()!.Alpha) = (30 * share, share);
            skia.Draw(Width, Height, Canvas.DrawAll);
            using var seen = skia.Read();
            Assert.InRange(seen.GetPixel(Width / 2, Height / 2).Red, 252 - 255 * share, 258 - 255 * share);
            // The background is cached during the fade, so its changes don't show.
            page.Find("light")!.ActiveSelf = false;
        }
    });

    /// The software renderer draws a large window at a lower resolution while something moves.
    [Fact]
    public void What_has_moved_is_sharp_as_soon_as_it_stands() => OnCard(() =>
    {
        var (width, height) = (Raylib_cs.Raylib.GetScreenWidth(), Raylib_cs.Raylib.GetScreenHeight());
        Raylib_cs.Raylib.SetWindowSize(900, 700);
        try
        {
            using SkiaInMemory skia = new(), other = new();
            var thing = new SceneObject("thing") { LocalPosition = new(0, 0, -3) }.Add<MeshRenderer>();
            thing.Mesh = new MeshBuilder().Box(Vector3.Zero, Vector3.One, Color.White, Color.White).Build("thing");
            thing.SharedMaterial = new("paint", Shader.Plain);
            new SceneObject("camera").Add<Camera>().Clear = CameraClear.Color;
            for (int frame = 0; frame < 4; frame++)
            {
                thing.Object.LocalAngles += new Vector3(0, 0, 10);
                Window.StepHidden(skia);
            }
            using var moving = skia.Read();
            for (int frame = 0; frame < 2; frame++) Window.StepHidden(skia);
            using var standing = skia.Read();
            Window.StepHidden(other);
            using var sharp = other.Read();
            Assert.NotEqual(sharp.Bytes, moving.Bytes);
            Assert.Equal(sharp.Bytes, standing.Bytes);
        }
        finally { Raylib_cs.Raylib.SetWindowSize(width, height); }
    });

    [Theory, InlineData(typeof(SkiaInMemory)), InlineData(typeof(SkiaOnGl))]
    public void What_a_camera_draws_shows_live_and_upright(Type kind) => OnCard(() =>
    {
        using var skia = Open(kind);
        using var texture = new RenderTexture(Size, Size);
        var picture = texture.Picture;
        foreach (string color in (string[])["#FF0000", "#0000FF"])
        {
            var above = new SceneObject("above") { LocalPosition = new(0, 2, -3) }.Add<MeshRenderer>();
            above.Mesh = new MeshBuilder().Box(Vector3.Zero, new(9, 3, 1), Color.White, Color.White).Build("above");
            above.SharedMaterial = new("paint", Shader.Plain) { Color = Color.Parse(color) };
            var camera = new SceneObject("camera").Add<Camera>();
            (camera.Target, camera.Clear) = (texture, CameraClear.Color);
            camera.Render();
            skia.Draw(Size, Size, onto => onto.DrawImage(picture.Image, 0, 0, SKSamplingOptions.Default));
            using var seen = skia.Read();
            Assert.Equal((SKColor.Parse(color), SKColors.Black), (seen.GetPixel(Size / 2, 8), seen.GetPixel(Size / 2, Size - 8)));
            camera.Object.DestroyNow();
            above.Object.DestroyNow();
        }
    });

    [Fact]
    public void After_the_canvas_the_card_draws_as_before() => OnCard(() =>
    {
        var ground = new SceneObject("ground") { LocalPosition = new(0, 0, -3) }.Add<MeshRenderer>();
        ground.Mesh = new MeshBuilder().Box(Vector3.Zero, Vector3.One, Color.White, Color.White).Build("ground");
        ground.SharedMaterial = new("paint", Shader.Lit) { Color = Color.Parse("#0000FF"), IsShadowCatcher = true };
        using var before = Draw();
        using (var skia = new SkiaOnGl()) skia.Draw(Size, Size, static onto => onto.DrawCircle(9, 9, 9, new() { Color = SKColors.Red, IsAntialias = true }));
        using var after = Draw();
        Assert.Equal(before.Bytes, after.Bytes);
    });

    [Fact]
    public void A_garden_that_was_drawn_once_stays_behind_a_canvas_that_changes() => OnCard(() =>
    {
        using var skia = new SkiaInMemory();
        var camera = new SceneObject("camera").Add<Camera>();
        (camera.Clear, camera.ClearColor) = (CameraClear.Color, Color.Parse("#4E9F3D"));
        (Machine.ScreenWidth, Machine.ScreenHeight) = (Size, Size);
        Frames(1);
        Assert.False(skia.HasCachedScene);
        SpaceRenderer.DrawAll();
        foreach (int place in (int[])[0, Size / 2])
        {
            skia.Draw(Size, Size, onto => onto.DrawRect(place, place, 9, 9, new() { Color = SKColors.Red }));
            using var seen = skia.Read();
            int opposite = Size / 2 + 4 - place;
            Assert.Equal((SKColors.Red, SKColor.Parse("#4E9F3D")), (seen.GetPixel(place + 4, place + 4), seen.GetPixel(opposite, opposite)));
            Frames(1);
            Assert.True(skia.HasCachedScene);
        }
        camera.ClearColor = Color.Black;
        Frames(1);
        Assert.False(skia.HasCachedScene);
    });

    static SkiaInWindow Open(Type kind) => (SkiaInWindow)Activator.CreateInstance(kind)!;

    /// Largest difference between the colour channels of two pixels, from 0 to 255.
    static int Difference(SKBitmap a, SKBitmap b)
    {
        int most = 0;
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                SKColor one = a.GetPixel(x, y), other = b.GetPixel(x, y);
                most = Math.Max(most, Math.Max(Math.Abs(one.Red - other.Red), Math.Max(Math.Abs(one.Green - other.Green), Math.Abs(one.Blue - other.Blue))));
            }
        return most;
    }
}
