namespace Hollyrest;

/// Brings the garden that is being designed to the screen: live, or on slow devices as a picture that is drawn anew only when something has changed.
public class RenderManager : Component
{
    Image? renderImage;
    RenderTexture? renderTexture;
    IChallengeScene? scene;
    bool isDirty;

    /// Garden to render. The view that has loaded it sets this property, and resets it to null on leaving.
    public IChallengeScene? Scene
    {
        get => scene;
        set
        {
            scene = value;
            Adjust();
        }
    }

    public bool IsFrozen { get; private set; }

    /// Whether something covers the whole garden, which then isn't rendered.
    public bool IsCovered
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            scene?.Camera.Enabled = IsDrawnLive;
        }
    }

    bool IsDrawnLive => !IsFrozen && !IsCovered;

    /// Without a window there is nothing to draw with.
    public static bool UseRenderTexture => Studio.CanDraw && GlobalData.CurrentQualityIndex <= GameConstants.Configs.MinQualityForRenderTexture;
    public static bool UseWind => GlobalData.CurrentQualityIndex >= GameConstants.Configs.WindQualityLevelThreshold;

    /// As many pixels as the quality allows, in the shape of the window.
    RenderTexture Texture
    {
        get
        {
            double scale = GameConstants.Configs.RenderResolution / Math.Sqrt((double)Machine.ScreenWidth * Machine.ScreenHeight);
            var (width, height) = ((int)(Machine.ScreenWidth * scale), (int)(Machine.ScreenHeight * scale));
            if (renderTexture?.Width == width && renderTexture.Height == height) return renderTexture;
            renderTexture?.Dispose();
            return renderTexture = new(width, height);
        }
    }

    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnQualityChanged, Adjust);
        this.Listen(SceneEvent.OnItemLoaded, SetDirty);
        this.Listen(DesignEvent.OnPlayEntryAnimationCompleted, SetDirty);
    }

    public override void OnDestroy() => renderTexture?.Dispose();

    public void SetDirty() => isDirty = true;

    /// Sets the image that shows the garden while it isn't rendered live.
    public void SetUpRenderImage(Image? image)
    {
        renderImage = image;
        Adjust();
    }

    void Adjust()
    {
        scene?.SetWindActive(UseWind);
        SetFrozen(UseRenderTexture);
    }

    public void SetFrozen(bool frozen)
    {
        IsFrozen = frozen;
        SetDirty();
        if (scene is null) return;
        scene.SetFrozen(frozen);
        scene.Camera.Enabled = IsDrawnLive;
        scene.Camera.Target = frozen ? Texture : null;
        EventManager.Invoke(SceneEvent.OnUpdateAnimationFreeze, frozen);
    }

    public override void OnLateUpdate()
    {
        if (!isDirty || !IsFrozen || scene is null) return;
        isDirty = false;
        scene.Camera.Target = Texture;
        scene.Camera.Render();
        renderImage?.Picture = Texture.Picture;
    }

    /// The garden as it is now, as a square. Null without one.
    public Picture? GetCapture()
    {
        if (scene?.Camera is not { } camera) return null;
        var before = (camera.Target, scene.Framing);
        using var capture = new RenderTexture(GameConstants.Configs.RenderResolution, GameConstants.Configs.RenderResolution);
        try
        {
            (camera.Target, scene.Framing) = (capture, GardenFraming.Whole);
            camera.Render();
            return capture.Read();
        }
        finally { (camera.Target, scene.Framing) = before; }
    }
}
