namespace Hollyrest;

/// A garden that was sent in: first the place as it was, then what it has become.
public class AnimatedResultsImage : Layout
{
    readonly ImageLoader emptyImage = null!, fullImage = null!;

    EntryResultData? entry;

    public ResultsImageSwipeAnimation SwipeAnimation => Get<ResultsImageSwipeAnimation>()!;

    /// Sweeps as soon as both pictures are there. Set before the data.
    public bool PlayImmediately { get; set; }

    public override void OnCreate() => (emptyImage.Format, fullImage.Format) = (ImageLoader.AssetFormat.Render, ImageLoader.AssetFormat.Render);

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref entry)) return;
        SwipeAnimation.Clear();
        if (PlayImmediately) LoadAndPlay(entry);
        else fullImage.SetData(entry.LargeImage);
    }

    /// What is revealed keeps its size.
    public override void OnUpdate()
    {
        base.OnUpdate();
        fullImage.Rectangle.Size = Rectangle.Size;
    }

    async void LoadAndPlay(EntryResultData wanted)
    {
        SwipeAnimation.Initialize();
        try
        {
            await Task.WhenAll(emptyImage.LoadImage(wanted.LargeImage is { } url ? ChallengeUtils.GetEmptyChallengeRender(url) : null), fullImage.LoadImage(wanted.LargeImage));
            if (this.Exists() && entry == wanted) _ = SwipeAnimation.FullSequence();
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    public override void Clear()
    {
        base.Clear();
        emptyImage.Clear();
        fullImage.Clear();
        SwipeAnimation.Clear();
        entry = null;
    }
}
