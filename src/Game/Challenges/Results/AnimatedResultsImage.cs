namespace Hollyrest;

/// A garden that was sent in: first the place as it was, then what it has become.
/// Until both have come, the small picture stands there that led here.
public class AnimatedResultsImage : Layout<EntryResultData>
{
    const double ClearSeconds = 0.35;

    readonly ImageLoader emptyImage = null!, fullImage = null!, smallImage = null!;
    readonly CanvasGroup smallGroup = null!;
    readonly ImageLoadingAnimation loadingAnimation = null!;

    public ResultsImageSwipeAnimation SwipeAnimation => Get<ResultsImageSwipeAnimation>()!;

    /// Sweeps as soon as both pictures are there. Set before the data.
    public bool PlayImmediately { get; set; }

    public override void OnCreate() => emptyImage.Format = fullImage.Format = smallImage.Format = ImageLoader.AssetFormat.Render;

    protected override void Take(EntryResultData entry)
    {
        SwipeAnimation.Clear();
        ClearSmall();
        LoadAndPlay(entry, PlayImmediately);
    }

    /// What is revealed keeps its size.
    public override void OnUpdate()
    {
        base.OnUpdate();
        fullImage.Rectangle.Size = Rectangle.Size;
    }

    async void LoadAndPlay(EntryResultData wanted, bool plays)
    {
        if (plays)
        {
            SwipeAnimation.Initialize();
            _ = loadingAnimation.Play();
        }
        try
        {
            var loading = Task.WhenAll(emptyImage.LoadImage(ChallengeUtils.GetEmptyChallengeRender(wanted.LargeImage)), fullImage.LoadImage(wanted.LargeImage));
            if (plays && !loading.IsCompleted) smallImage.Set(wanted.Thumbnail);
            await loading;
            if (!plays || !this.Exists() || Shown != wanted) return;
            loadingAnimation.Stop();
            _ = SwipeAnimation.FullSequence();
            if (fullImage.HasImage) _ = smallGroup.FadeTo(0, ClearSeconds);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    void ClearSmall()
    {
        Tweens.Kill(smallGroup);
        smallGroup.Alpha = 1;
        smallImage.Clear();
    }

    public override void Clear()
    {
        base.Clear();
        ClearSmall();
        emptyImage.Clear();
        fullImage.Clear();
        loadingAnimation.Stop();
        loadingAnimation.Initialize();
        SwipeAnimation.Clear();
    }
}
