using Hollyrest;
using Stage;

public class RenderManagerTests : GameTest
{
    internal sealed class Garden(Camera camera) : IChallengeScene
    {
        public Camera Camera => camera;
        public GardenFraming Framing { get; set; }
        public bool IsFrozen { get; private set; }
        public bool HasWind { get; private set; }
        public void SetFrozen(bool frozen) => IsFrozen = frozen;
        public void SetWindActive(bool active) => HasWind = active;
    }

    /// The test runs within Studio.Draw, because OpenGL only works on the thread that owns its context.
    [Fact]
    public Task On_slow_devices_a_garden_is_a_picture_and_the_wind_rests() => Studio.Draw(() =>
    {
        var camera = new SceneObject("camera").Add<Camera>();
        (camera.Clear, camera.ClearColor) = (CameraClear.Color, Color.Parse("#4E9F3D"));
        var garden = new Garden(camera);
        var shown = new SceneObject("garden", canvas.Layers.Screens.Object).Add<Image>();
        var quality = Engine.Add<QualitySettingsManager>();
        var manager = Engine.Add<RenderManager>();
        manager.Scene = garden;
        manager.SetUpRenderImage(shown);

        quality.SetQuality(5);
        Frames(2);
        Assert.Equal((true, false, true, null), (camera.Enabled, garden.IsFrozen, garden.HasWind, shown.Picture));

        quality.SetQuality(2);
        Frames(2);
        Assert.Equal((false, true, false), (camera.Enabled, garden.IsFrozen, garden.HasWind));
        Assert.Equal((float)Machine.ScreenWidth / Machine.ScreenHeight, (float)shown.Picture!.Width / shown.Picture.Height, 0.01f);
        Assert.Equal(1024, manager.GetCapture()!.Height);
        Quality.Level = Quality.Highest;
        return true;
    });
}
