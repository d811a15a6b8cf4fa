namespace Hollyrest;

/// Picture of an entry, which a sweep from the empty to the finished garden can reveal.
public class AnimatedResultsImage : Layout<EntryResultData>
{
    readonly ImageLoader emptyImage = null!, fullImage = null!;
    readonly ImageLoadingAnimation loadingAnimation = null!;

    public ResultsImageSwipeAnimation SwipeAnimation => Get<ResultsImageSwipeAnimation>()!;

    /// Sweeps as soon as both pictures are there. Set before the data.
    public bool PlayImmediately { get; set; }

    public bool IsLoading => fullImage.IsPending;

    public override void OnCreate() => emptyImage.Format = fullImage.Format = ImageLoader.AssetFormat.Render;

    protected override void Take(EntryResultData entry)
    {
        SwipeAnimation.Clear();
        LoadAndPlay(entry, PlayImmediately);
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
            await Task.WhenAll(emptyImage.LoadImage(ChallengeUtils.GetEmptyChallengeRender(wanted.LargeImage)), fullImage.LoadImage(wanted.LargeImage));
            if (!plays || !this.Exists() || Shown != wanted) return;
            loadingAnimation.Stop();
            _ = SwipeAnimation.FullSequence();
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    public override void Clear()
    {
        base.Clear();
        emptyImage.Clear();
        fullImage.Clear();
        loadingAnimation.Stop();
        loadingAnimation.Initialize();
        SwipeAnimation.Clear();
    }
}
