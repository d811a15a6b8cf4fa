using System.Collections;
using Kinloft.Client.Config;

namespace Hollyrest;

/// Loading screen: shows a garden and a progress bar from the first frame until the game is ready, and the terms of service on the first start.
public class LoadingScreen : Panel
{
    const float BootingSpeed = 0.25f, FinishingSpeed = 2;
    const int MinSettlingFrames = 5;
    const double MinSettlingSeconds = 0.8, MaxSmoothFrameSeconds = 0.1, MaxSettlingSeconds = 4;

    /// Progress of the boot at which the terms appear: by then there is a player account to accept them.
    const float MinProgressForTerms = 0.7f;

    readonly Twig loadingBar = null!;
    readonly EllipsisLabelAnimation label = null!;
    readonly Label tip = null!, userID = null!, version = null!, loadingProgress = null!, legalLine = null!;
    readonly ImageLoader emptyImage = null!, completeImage = null!, seriesLogo = null!;
    readonly LoadingScreenAnimation loadingScreenAnimation = null!;
    readonly ToggleAlpha art = null!;
    readonly TermsOfServiceLayout termsOfService = null!;

    /// Pictures that come with the game, while they are shown. This screen disposes of them.
    readonly List<Picture> builtInPictures = [];

    float progressTarget;

    /// True when the boot and the animation have finished and the terms are accepted.
    public bool IsFinished => loadingBar.FillAmount == 1 && loadingScreenAnimation.IsFinished && TermsOfServiceLayout.IsAccepted;

    public override void OnCreate()
    {
        this.Listen(EngineEvent.OnBootProgressChanged, progress => progressTarget = (float)progress!);
        this.Listen(LoaderEvent.OnDownloadProgress, OnDownloadProgress);
        this.Listen(GameEvent.OnGameDataChanged, data => { if (data is GameData content) LoadingArt.Prefetch(content); });
    }

    public override void Open()
    {
        label.SetData(StringConstants.Loading);
        version.Text = "v" + Product.Version;
        legalLine.Text = $"© {Product.Name} {Loop.UtcNow.Year}";
        tip.Text = StringConstants.LoadingTips[Random.Shared.Next(StringConstants.LoadingTips.Count)];
        if (LoadingArt.Choose() is { } chosen) ShowPicture(chosen);
        else ShowBuiltInPicture();
        art.Set(false);
        loadingScreenAnimation.Initialize();
        Run(ShowPlayer());
        Run(ShowTerms());
        Run(ShowArt());
        Run(PlayPicture());
    }

    void ShowPicture(LoadingArt? art)
    {
        emptyImage.SetData(art?.Images[0]);
        completeImage.SetData(art?.Images[1]);
        seriesLogo.SetData(art?.Images.Get(2));
        tip.SetActive(art?.Images.Get(2) is null);
    }

    void ShowBuiltInPicture()
    {
        ShowPicture(null);
        foreach (var (image, name) in new[] { (emptyImage, "default_empty_2k"), (completeImage, "default_complete_2k") })
        {
            if (LoadingArt.ReadBuiltInPicture(name) is not { } picture) continue;
            builtInPictures.Add(picture);
            image.SetPicture(picture);
        }
    }

    /// The pictures of a set belong together: if one is missing, those that come with the game replace them all.
    IEnumerator ShowArt()
    {
        yield return Wait.Until(() => !emptyImage.IsPending && !completeImage.IsPending && !seriesLogo.IsPending);
        if (!emptyImage.HasImage || !completeImage.HasImage || (!tip.Object.ActiveSelf && !seriesLogo.HasImage)) ShowBuiltInPicture();
        art.Play(true);
    }

    IEnumerator PlayPicture()
    {
        yield return Wait.Until(static () => ConfigService.IsLoaded && IsFrameRateSteady);
        loadingScreenAnimation.DoAnimation();
    }

    /// True once frames come at a steady rate, since the slow first ones would swallow half of the animation. On slow machines the wait ends after some
    /// seconds.
    static bool IsFrameRateSteady =>
        Loop.Frame > MinSettlingFrames && Loop.RealTime > (Loop.UnscaledDelta < MaxSmoothFrameSeconds ? MinSettlingSeconds : MaxSettlingSeconds);

    /// Shows the player's id as early as possible, because support asks for it. The id may change during sign-in.
    IEnumerator ShowPlayer()
    {
        for (int shown = 0; ; shown = AuthServices.UserId)
        {
            yield return Wait.Until(() => AuthServices.UserId != 0 && AuthServices.UserId != shown);
            userID.Text = TextFormat.FormatLabelled(StringConstants.Settings.DesignerIDLabel, AuthServices.UserId);
        }
    }

    IEnumerator ShowTerms()
    {
        termsOfService.Clear();
        yield return Wait.Until(() => progressTarget >= MinProgressForTerms);
        if (!TermsOfServiceLayout.IsAccepted) termsOfService.SetData(false);
    }

    void OnDownloadProgress(object? progress)
    {
        if (progress is not PackageProgress { DownloadBytes: > 0 } download) return;
        loadingProgress.Text = string.Create(TextFormat.GetCurrentCulture(), $"{download.FileName} {download.DownloadBytes:N0} bytes");
    }

    /// Moves the progress bar smoothly, but never ahead of the boot.
    public override void OnUpdate()
    {
        base.OnUpdate();
        // Raises the frame rate: every step of the boot takes some frames, so it ends sooner.
        InputManager.IsScrolling = true;
        float target = Engine.IsRunning ? 1 : progressTarget, step = Loop.UnscaledDelta * (Engine.IsRunning ? FinishingSpeed : BootingSpeed);
        loadingBar.FillAmount += Math.Clamp(target - loadingBar.FillAmount, -step, step);
    }

    public override void Clear()
    {
        base.Clear();
        loadingScreenAnimation.StopAnimation();
        ShowPicture(null);
        foreach (var picture in builtInPictures) picture.Dispose();
        builtInPictures.Clear();
        termsOfService.Clear();
    }
}
