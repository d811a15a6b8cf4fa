using System.Numerics;

namespace Hollyrest;

/// Shows a grown plant as a 3D model that the player can rotate. The plant flies out of its tile in the collection, and back into it.
public class NurtureCard3dView : Layout
{
    /// Length of the plant's longest side in metres, and its scale while it is in its tile.
    const float FullSize = 1, SmallSize = 0.25f;

    const int SecondsBetweenAttempts = 1;

    /// Largest width of the rendered image, since every pixel takes time to draw. The plant needs no more: a wide window is wider than the collection that it
    /// flies from.
    const float MaxImageWidth = 900;

    readonly CameraImage image = null!;
    readonly RotationController rotationController = null!;

    /// Particles that float around the plant, and the burst when it is won. Rarer plants have more of both.
    readonly Petals persistentParticles = null!;
    readonly Particles spawnParticles = null!;

    readonly Ease spawnCurve = Ease.OutElastic, flyOutScaleCurve = Ease.OutBack, flyInScaleCurve = Ease.InCubic;
    readonly Ease flyOutSpeedCurve = Ease.OutCubic, flyInSpeedCurve = Ease.InOutCubic;

    PreviewScene? stage;
    SceneObject? pivot, model;
    NurtureData? plant;
    Package? package;
    Rect frame = new(0, 0, 1, 1);

    /// Called when the model has loaded, or when there is none to load.
    public Action? OnLoaded { get; set; }

    public bool IsLoaded { get; private set; }

    public override void OnDisable()
    {
        if (stage is null) return;
        EventManager.Invoke(AudioEvent.OnPinViewClosed);
        Leave();
    }

    void Leave()
    {
        image.Camera = null;
        stage?.Destroy();
        (stage, pivot, model, IsLoaded) = (null, null, null, false);
        package?.RemoveReference();
        package = null;
    }

    /// Shows the plant in the middle of the given area. The image itself covers the popup's full height, so that a flying plant isn't cut off.
    public void SetPlace(Rectangle place, Rectangle popup)
    {
        float side = Math.Max(0, (popup.Width - MaxImageWidth) / 2);
        (image.Rectangle.OffsetMin, image.Rectangle.OffsetMax) = (new(side, -place.OffsetMin.Y), new(-side, -place.OffsetMax.Y));
        frame = new(0, place.OffsetMin.Y / popup.Height, 1, place.Height / popup.Height);
        stage?.Camera.Frame = frame;
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref plant)) return;
        Leave();
        stage = new($"card of {plant.Name}");
        (stage.Around.Wind, stage.Around.AmbientIntensity, stage.SunAngles) = (0.6f, 0.85f, new(-30, 345, 0));
        // Bright light from below keeps white flowers white.
        stage.Around.Hour = stage.Around.Hour with { GroundLight = new(1.9f, 1.87f, 1.8f) };
        (stage.Camera.FieldOfView, stage.Camera.MinHorizontalFieldOfView, stage.Camera.Frame, stage.Camera.Object.LocalPosition) =
            (30, 30, frame, new(0, 0, 2.4f));
        pivot = stage.AddEmpty("pivot");
        image.Camera = stage.Camera;
        persistentParticles.SetActive(false);
        LoadModel(plant, stage);
    }

    /// Retries until the model has loaded, since the connection may be lost meanwhile.
    async void LoadModel(NurtureData shown, PreviewScene on)
    {
        await NetworkUtils.WaitForInternetConnection();
        Package? loaded;
        while (true)
        {
            loaded = Engine.Get<AssetManager>()?.GetAsset(shown.CMSData?.AssetId ?? 0);
            await PackageUtils.AwaitFinished(loaded);
            if (!this.Exists() || stage != on) return;
            if (loaded is null or { Data: not null }) break;
            await Wait.RealSeconds(SecondsBetweenAttempts);
        }
        if (loaded?.Data is SceneObject template) Put(template, loaded, on);
        IsLoaded = true;
        OnLoaded?.Invoke();
        EventManager.Invoke(AudioEvent.OnPinViewLoaded, shown);
        EventManager.Invoke(AudioEvent.OnNurtureUnlockPopup, shown);
    }

    void Put(SceneObject template, Package from, PreviewScene on)
    {
        package = from;
        from.AddReference();
        model = on.AddEmpty("turning", pivot);
        var thing = on.Add(template, model);
        var box = thing.AllBelow<MeshRenderer>().Select(static part => part.Bounds).Aggregate(Bounds.Empty, static (all, one) => all.Include(one));
        float size = FullSize / Math.Max(box.Size.Y, Math.Max(box.Size.X, box.Size.Z));
        thing.LocalScale = new(size);
        thing.LocalPosition = -(box.Center - model.Position) * size;
        model.LocalScale = Vector3.Zero;
        rotationController.Target = model;
    }

    // ---- entrance and exit animations ----

    public Sequence UnlockSequence() => Appear(withBurst: true);
    public Sequence DefaultShowPinSequence() => Appear(withBurst: false);
    public static Sequence DefaultHidePinSequence() => new();

    Sequence Appear(bool withBurst)
    {
        var sequence = new Sequence();
        if (model is null) return sequence;
        model.LocalScale = Vector3.Zero;
        if (withBurst) sequence.Insert(0, SpawnRarityParticles);
        return sequence.Insert(0, model.ScaleTo(1, 1).Ease(spawnCurve)).Insert(0.5, SpawnBackgroundParticles);
    }

    void SpawnRarityParticles()
    {
        spawnParticles.Burst = 16 + 12 * RarityLook.Index(plant?.CMSData?.RarityId ?? 0);
        spawnParticles.Play();
    }

    void SpawnBackgroundParticles()
    {
        persistentParticles.Count = 10 + 6 * RarityLook.Index(plant?.CMSData?.RarityId ?? 0);
        persistentParticles.SetActive(true);
    }

    UITarget? Tile => CanvasManager.Instance?.FindUITarget(NurtureThumbnailLayout.TargetName(plant?.Id ?? 0));

    float Depth => stage is null || pivot is null ? 0 : stage.Camera.Object.Position.Z - pivot.Position.Z;

    static Vector2 Screen => new(Machine.ScreenWidth, Machine.ScreenHeight);

    Vector3 At(Vector2 screen) => image.ToWorld(screen, Depth);
    Vector3 ToControlPoint(Vector2 screen) => At(screen) with { Z = stage!.Root.Position.Z };

    /// Lets the plant fly out of its tile; null while that isn't on the screen.
    public Sequence? BringPinOutFromUISequence()
    {
        if (Tile is not { } tile || model is null || pivot is null || stage is null) return null;
        var start = tile.Object.Position.AsVector2();
        model.LocalScale = Vector3.One;
        (pivot.LocalScale, pivot.Position, pivot.LocalRotation) = (new(SmallSize), At(start), Quaternion.Identity);
        // Control point on the opposite side of the screen, which curves the path.
        var bend = ToControlPoint(start with { X = Screen.X - start.X });
        return new Sequence()
            .Insert(0.5, pivot.MoveAlong([At(Rectangle.WorldArea.Center), bend, bend], 0.6).Ease(flyOutSpeedCurve))
            .Insert(0.5, pivot.ScaleTo(1, 0.6).Ease(flyOutScaleCurve))
            .Insert(0.5, SpawnBackgroundParticles);
    }

    public Sequence? PutPinBackInUISequence() => FlyIn(0.4);

    public Sequence? PlacePinInUIForTheFirstTimeSequence() => FlyIn(1);

    Sequence? FlyIn(double seconds)
    {
        if (Tile is not { } tile || model is null || pivot is null || stage is null) return null;
        rotationController.Target = null;
        var bend = ToControlPoint(Screen / 2);
        return new Sequence()
            .Insert(0, pivot.MoveAlong([At(tile.Object.Position.AsVector2()), bend, bend], seconds).Ease(flyInSpeedCurve))
            .Insert(0, pivot.ScaleTo(SmallSize, seconds).Ease(flyInScaleCurve))
            .Insert(0, model.RotateLocalTo(Vector3.Zero, seconds));
    }
}
