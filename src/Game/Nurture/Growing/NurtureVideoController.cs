using System.Collections;

namespace Hollyrest;

/// Plays the animations of a plant: its current stage, its growth, and the one for sharing. The next ones are preloaded while the player looks at the nursery.
public class NurtureVideoController : Component
{
    const int SecondsBetweenAttempts = 2;

    /// The 3D scene in which the animations play, one at a time.
    PreviewScene stage = null!;
    PlantAnimation currentStageLoopVideo = null!, nextStageGrowthVideo = null!, nextStageLoopVideo = null!;

    PlantAnimationView? window;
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
        // The camera needs no adjustment: all pots have the same size, and no plant is taller than three of them.
        (stage.Camera.FieldOfView, stage.Camera.Object.LocalPosition, stage.Camera.Object.LocalAngles) = (22, new(0, 0.98f, 3.5f), new(-8, 0, 0));
        this.Listen(UIEvent.OnNurtureProgressPopupClosed, ClearVideoPlayers);
        this.Listen(UIEvent.OnNurseryScreenClosed, ClearVideoPlayers);
        this.Listen(UIEvent.OnSproutWelcomePopupClose, ClearVideoPlayers);
    }

    public override void OnDestroy() => stage.Destroy();

    public void PlayVideo(PlantAnimationView shownIn, Action? onGrowComplete = null)
    {
        // A plant that grows stays visible until its next animation has loaded, even if the last one is still playing.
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
        foreach (var film in (PlantAnimation[])[currentStageLoopVideo, nextStageGrowthVideo, nextStageLoopVideo]) film.Hide();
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

    /// Retries until the animations have loaded, or until their view is gone.
    IEnumerator Load(Func<bool> isReady, Func<Task> prepare)
    {
        while (window.Exists() && !isReady())
        {
            yield return prepare();
            if (!isReady()) yield return Wait.Seconds(SecondsBetweenAttempts);
        }
    }

    /// Switches from the growth animation to the loop of the new stage. On the last stage, the end of the growth animation stays.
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

    // ---- preloading ----

    /// Preloads what the player will most likely see next: the growth of a plant that can grow, otherwise the loop of its current stage.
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

    /// Holds a reference to each package while it loads, since unused ones may be evicted from the cache.
    async Task Load(Package?[] packages, Action prepare)
    {
        foreach (var package in packages) package?.AddReference();
        await Task.WhenAll(packages.Select(PackageUtils.AwaitFinished));
        if (this.Exists()) prepare();
        foreach (var package in packages) package?.RemoveReference();
    }

    bool IsLoopReady(NurtureData plant) => GetLoop(plant, plant.StageIndex) is { } loop && currentStageLoopVideo.Shows(loop);

    /// Whether the growth animation is loaded, and the loop that follows. Without the loop, the plant would disappear after growing.
    bool IsGrowthReady(NurtureData plant) => GetTransition(plant, plant.StageIndex) is { } growth && nextStageGrowthVideo.Shows(growth)
        && (plant.IsOnLastStage || GetLoop(plant, plant.StageIndex) is not { } loop || nextStageLoopVideo.Shows(loop));

    static Package? GetTransition(NurtureData plant, int stage) => GetPackage(AssetManager.GetPath(Stage(plant, stage)?.TransitionVideoId ?? 0));
    static Package? GetLoop(NurtureData plant, int stage) => GetPackage(AssetManager.GetPath(Stage(plant, stage)?.StageVideoId ?? 0));
    static NurtureStageCMSData? Stage(NurtureData plant, int index) => GlobalData.GameData?.NurtureStages[plant.GetStageId(index)];
    static Package? GetPackage(string? path) => Engine.Get<AssetManager>()?.GetAsset(path);
}
