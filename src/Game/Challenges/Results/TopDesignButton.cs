using Verrow.Common.TopEntries;

namespace Hollyrest;

/// One of the best gardens of a challenge. A tap opens it.
public class TopDesignButton : Layout<TopUserEntryDto>
{
    public const string DefaultThumbnailSize = "256";

    readonly ImageLoader image = null!;

    /// Size of the picture in pixels, as it appears in the server's URLs.
    public string ThumbnailSize { get; set; } = DefaultThumbnailSize;

    /// Details that a tap shows. If null, they are fetched first.
    protected EntryResultData? Details { get; set; }

    public override void OnCreate() => image.Format = ImageLoader.AssetFormat.Render;

    protected override void Take(TopUserEntryDto top) => image.SetData(SafeSet.Format(top.ImageUrl, "SIZE", ThumbnailSize));

    public async void OnPressed()
    {
        if (Details is { } known)
        {
            CanvasManager.Instance?.Transition<EntryDetailsPanel>(known);
            return;
        }
        if (Engine.Get<ChallengeManager>() is not { } manager || Shown is not { EntryId: { Length: > 0 } id } asked) return;
        try
        {
            var fetching = manager.FetchEntryDetails([id]);
            Engine.Get<PendingBlockManager>()?.BlockWhile(() => !fetching.IsCompleted);
            var found = await fetching;
            // The player has left the page during the request.
            if (!this.Exists() || !Object.IsActive) return;
            if (Shown == asked && found is [var entry, ..]) CanvasManager.Instance?.Transition<EntryDetailsPanel>(entry);
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
    }
}
