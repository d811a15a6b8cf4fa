using System.Collections;

namespace Hollyrest;

/// Shows a plant as it stands there, as it grows, and as friends get to see it. What will be needed next is loaded while the player looks at the nursery.
public class NurtureVideoController : Component
{
    const int SecondsBetweenAttempts = 2;

    /// Its films play there, one at a time.
    StillLife stage = null!;
    PlantFilm currentStageLoopVideo = null!, nextStageGrowthVideo = null!, nextStageLoopVideo = null!;

    PlantWindow? window;
    NurtureData? plant;
    bool isPlaying;
    Action? onGrowComplete;

    public bool IsPlayingGrowVideo { get; private set; }
    public bool IsPlayingLoopVideo { get; private set; }

    bool IsShare => window?.Data?.IsShareAnimation == true;

    public override void OnCreate()
    {
        stage = new("nursery");
        (currentStageLoopVideo, nextStageGrowthVideo, nextStageLoopVideo) = (new(stage, repeats: true), new(stage, repeats: false), new(stage, repeats: true));
        nextStageGrowthVideo.Ended = TransitionToStageVideo;
        stage.Around.Wind = 0.8f;
        // All pots are alike, and no plant is taller than three of them.
        (stage.Camera.FieldOfView, stage.Camera.Object.LocalPosition, stage.Camera.Object.LocalAngles) = (22, new(0, 0.98f, 3.5f), new(-8, 0, 0));
        this.Listen(UIEvent.OnNurtureProgressPopupClosed, ClearVideoPlayers);
        this.Listen(UIEvent.OnNurseryScreenClosed, ClearVideoPlayers);
        this.Listen(UIEvent.OnSproutWelcomePopupClose, ClearVideoPlayers);
    }

    public override void OnDestroy() => stage.Destroy();

    public void PlayVideo(PlantWindow shownIn, Action? onGrowComplete = null)
    {
        // A plant that grows stays in sight until its film is loaded, even one that is still growing.
        if (shownIn.Data is { GrowthAnimationPending: true, NurtureData: { } growing } && growing.Guid == plant?.Guid && isPlaying) StopRoutines();
        else
        {
            ClearVideoPlayers();
            shownIn.VideoCanvasGroup.Alpha = 0;
        }
        (window, plant, isPlaying) = (shownIn, shownIn.Data?.NurtureData, true);
        shownIn.Video.Camera = stage.Camera;
        if (plant is null) return;
        Run(IsShare ? SharePlant(plant) : shownIn.Data!.GrowthAnimationPending ? GrowPlant(plant, onGrowComplete) : LoopPlant(plant));
    }

    public void ClearVideoPlayers()
    {
        StopRoutines();
        foreach (var film in (PlantFilm[])[currentStageLoopVideo, nextStageGrowthVideo, nextStageLoopVideo]) film.Hide();
        isPlaying = IsPlayingGrowVideo = IsPlayingLoopVideo = false;
    }

    // ---- playing ----

    IEnumerator SharePlant(NurtureData plant)
    {
        window!.ShowVideo(false);
        nextStageGrowthVideo.Clear();
        nextStageLoopVideo.Clear();
        yield return Load(() => nextStageGrowthVideo.IsPrepared && nextStageLoopVideo.IsPrepared, () => PrepareShareAnimation(plant));
        if (!window.Exists()) yield break;
        window.ShowVideo(true);
        nextStageGrowthVideo.Play();
    }

    IEnumerator LoopPlant(NurtureData plant)
    {
        if (!IsLoopReady(plant))
        {
            window!.ShowVideo(false);
            yield return Load(() => IsLoopReady(plant), () => PrepareLoopAnimation(plant));
        }
        if (!window.Exists()) yield break;
        window.ShowVideo(true);
        IsPlayingLoopVideo = true;
        currentStageLoopVideo.Play();
        EventManager.Invoke(UIEvent.NurtureProgressVideoLooping);
    }

    IEnumerator GrowPlant(NurtureData plant, Action? onComplete)
    {
        if (!IsGrowthReady(plant))
        {
            window!.ShowVideo(false);
            yield return Load(() => IsGrowthReady(plant), () => PrepareGrowthAnimation(plant, forNextStage: false));
        }
        if (!window.Exists()) yield break;
        window.ShowVideo(true);
        (IsPlayingGrowVideo, IsPlayingLoopVideo) = (true, false);
        nextStageGrowthVideo.Play(after: currentStageLoopVideo);
        window.OnGrowing();
        onGrowComplete = onComplete;
        EventManager.Invoke(UIEvent.NurtureProgressVideoStarted);
    }

    /// What didn't come is asked for again, as long as someone looks.
    IEnumerator Load(Func<bool> isReady, Func<Task> prepare)
    {
        while (window.Exists() && !isReady())
        {
            yield return prepare();
            if (!isReady()) yield return Wait.Seconds(SecondsBetweenAttempts);
        }
    }

    /// The plant has grown, and goes on living as what it has become. On its last stage it stays as it is.
    void TransitionToStageVideo()
    {
        IsPlayingGrowVideo = IsPlayingLoopVideo = false;
        if (IsShare || plant is { IsOnLastStage: false })
        {
            nextStageGrowthVideo.Hide();
            nextStageLoopVideo.Play();
            (currentStageLoopVideo, nextStageLoopVideo) = (nextStageLoopVideo, currentStageLoopVideo);
        }
        if (!IsShare) EventManager.Invoke(NUFEvent.OnGrowVideoTransition);
        onGrowComplete?.Invoke();
        EventManager.Invoke(UIEvent.NurtureProgressVideoEnded);
    }

    // ---- loading ahead ----

    /// For a plant that the player sees, and will press next.
    public void PrepareNextVideo(NurtureData plant)
    {
        if (isPlaying) return;
        _ = NurtureUtils.CanGrow(plant.Guid) ? PrepareGrowthAnimation(plant, forNextStage: true) : PrepareLoopAnimation(plant);
    }

    async Task PrepareGrowthAnimation(NurtureData plant, bool forNextStage)
    {
        if (forNextStage && plant.IsCompleted) return;
        int target = forNextStage ? plant.StageIndex + 1 : plant.StageIndex;
        var (growth, loop) = (GetTransition(plant, target), GetLoop(plant, target));
        await Load([growth, loop], () =>
        {
            if (growth?.Data is null) return;
            nextStageGrowthVideo.Prepare(growth);
            if (loop is not null) nextStageLoopVideo.Prepare(loop);
        });
    }

    async Task PrepareLoopAnimation(NurtureData plant)
    {
        var loop = GetLoop(plant, plant.StageIndex);
        await Load([loop], () => { if (loop is not null) currentStageLoopVideo.Prepare(loop); });
    }

    async Task PrepareShareAnimation(NurtureData plant)
    {
        var (share, loop) = (GetPackage(plant.ShareNurtureVideo), GetPackage(plant.ShareNurtureLoopVideo));
        await Load([share, loop], () =>
        {
            if (share is null || loop is null) return;
            nextStageGrowthVideo.Prepare(share);
            nextStageLoopVideo.Prepare(loop);
        });
    }

    /// They are held from the beginning: whatever is asked for next may push out what nobody uses.
    async Task Load(Package?[] packages, Action prepare)
    {
        foreach (var package in packages) package?.AddReference();
        await Task.WhenAll(packages.Select(PackageUtils.AwaitFinished));
        if (this.Exists()) prepare();
        foreach (var package in packages) package?.RemoveReference();
    }

    bool IsLoopReady(NurtureData plant) => GetLoop(plant, plant.StageIndex) is { } loop && currentStageLoopVideo.Shows(loop);

    /// Without what comes after it, the plant would be gone once it has grown.
    bool IsGrowthReady(NurtureData plant) => GetTransition(plant, plant.StageIndex) is { } growth && nextStageGrowthVideo.Shows(growth)
        && (plant.IsOnLastStage || GetLoop(plant, plant.StageIndex) is not { } loop || nextStageLoopVideo.Shows(loop));

    static Package? GetTransition(NurtureData plant, int stage) => GetPackage(AssetManager.GetPath(Stage(plant, stage)?.TransitionVideoId ?? 0));
    static Package? GetLoop(NurtureData plant, int stage) => GetPackage(AssetManager.GetPath(Stage(plant, stage)?.StageVideoId ?? 0));
    static NurtureStageCMSData? Stage(NurtureData plant, int index) => GlobalData.GameData?.NurtureStages[plant.GetStageId(index)];
    static Package? GetPackage(string? path) => Engine.Get<AssetManager>()?.GetAsset(path);
}
