using Verrow.Common.Constants;
using Verrow.Common.TopEntries;

namespace Hollyrest;

/// Results of an entry: its stars and prizes, the best entries of the challenge, and the plants in the garden.
public class ChallengeResultsLayout : Layout
{
    const string Score = "StarScore";
    const int MaxAttempts = 3;
    const double SecondsBetweenAttempts = 0.5;

    /// Seconds from the start of the animation until the score counts up, and from the end of the dimming until the end of the animation.
    const double ScoreCountDelay = 2, BrightenSeconds = 0.6;

    const float Gap = 20, Side = 32;

    readonly Container container = null!;

    readonly Box headerGround = null!;

    readonly ScrollView scroll = null!;
    readonly DesignHighlightsLayout designHighlights = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly StarScore starScore = null!;

    /// Invisible loaders that preload the pictures at the top of the page.
    readonly ImageLoader garden = null!, emptyGarden = null!;

    readonly StarScoreFlyUpAnimation flyUp = null!;
    readonly Layout header = null!, topDesigns = null!;

    /// Templates that take the whole message as their data.
    readonly Layout? messageHeader, resultsPanel;

    IResultMessage? message;

    /// Whether the sweep from the empty to the finished garden has played. It plays once per visit.
    public bool HasPlayedSwipe { get; set; }

    /// Fills the list; null until its data has loaded.
    Action? fill;

    /// Rows get their width when they are created, so the list is filled again when the window changes its size.
    public override void OnCreate()
    {
        (garden.Format, emptyGarden.Format) = (ImageLoader.AssetFormat.Render, ImageLoader.AssetFormat.Render);
        this.Listen(UIEvent.OnResolutionChanged, () => fill?.Invoke());
        // The dropdown currency button takes the place of the star score.
        this.Listen(UIEvent.OnCurrencyDropdownToggled, isThere => starScore.Get<CanvasGroup>()!.Alpha = isThere is true ? 0 : 1);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        (fill, HasPlayedSwipe) = (null, false);
        container.Clear();
        headerGround.Rectangle.Height = 0;
        scroll.SetToTop();
        starScore.SetData(GlobalData.UserData?.Profile?.StarScore);
        if (CheckData(data, ref message) && message.ResultData is { } result) _ = pendingBlocker.While(LoadData(message, result));
    }

    /// Shows the player's score from before the result, until the new stars have been collected.
    public void ShowStars(double score) => starScore.SetData(score);

    /// Animates the change of the player's star score. For challenges of the tutorial, stars fly to the score unless it has dropped.
    public Sequence CollectStars(EntryResultData result, double before, double after)
    {
        var counting = starScore.Get<StarScoreHeaderAnimation>()?.FullSequence(before, after);
        if (after < before || !NUFManager.IsNUFChallenge(result.EventId)) return new Sequence().Append(counting);
        var collecting = flyUp.FullSequence(result.Score).Insert(ScoreCountDelay, counting);
        // A result with five stars stays dimmed until a tap.
        return result.Score == ConstEntry.StarsForBothPrizes ? collecting
            : collecting.Insert(collecting.Duration - BrightenSeconds, () => Dim(false)).Insert(0, () => Dim(true));
    }

    void Dim(bool dim)
    {
        if (EffectsLayerController.Controller is not { } effects) return;
        effects.Dim(this, dim);
        effects.Raise(Score, dim);
    }

    /// Loads all data and pictures, with retries, and then shows everything at once.
    async Task LoadData(IResultMessage shown, EntryResultData result)
    {
        for (int attempt = 1; attempt <= MaxAttempts; attempt++)
        {
            try
            {
                var pictures = Task.WhenAll(garden.LoadImage(result.LargeImage), emptyGarden.LoadImage(ChallengeUtils.GetEmptyChallengeRender(result.LargeImage)));
                var best = Engine.Get<ChallengeManager>() is { } manager ? await manager.FetchTopDesigns(result.EventId) : null;
                await Task.WhenAll((best ?? []).Take(TopDesignsLayout.EntryCount).Select(LoadThumbnail).Append(pictures));
                // A reused page gets its data before it becomes active.
                await Wait.Until(() => !this.Exists() || message != shown || Object.IsActive);
                if (this.Exists() && message == shown) PushContent(shown, result, best);
                break;
            }
            catch (Exception exception) { Log.LogException(exception); }
            if (attempt < MaxAttempts) await Wait.RealSeconds(SecondsBetweenAttempts);
        }
    }

    /// Preloads a thumbnail. Errors are ignored, so that the page can still open.
    static async Task LoadThumbnail(TopUserEntryDto entry)
    {
        if (SafeSet.Format(entry.ImageUrl, "SIZE", TopDesignButton.DefaultThumbnailSize) is not { Length: > 0 } address) return;
        var package = ImageLoader.Request(ImageLoader.AssetFormat.Render, address, "");
        package.AddReference();
        await PackageUtils.AwaitFinished(package);
        package.RemoveReference();
    }

    void PushContent(IResultMessage shown, EntryResultData result, List<TopUserEntryDto>? best)
    {
        var designs = best is null ? null : new TopDesignsLayout.LayoutData(best);
        fill = () => Fill(shown, result, designs);
        fill();
        result.RewardsClaimed = true;
        EventManager.Invoke(UIEvent.OnResultsClaimed, result);
        EventManager.Invoke(AudioEvent.OnChallengeResults);
    }

    void Fill(IResultMessage shown, EntryResultData result, TopDesignsLayout.LayoutData? best)
    {
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(0, Gap), padding: new(Side, 0));
        if (messageHeader is not null) container.Push(shown, messageHeader);
        headerGround.Rectangle.Height = messageHeader is null ? 0 : container.Size + 10;
        container.ChildLayout = new ListLayout(spacing: new(0, Gap));
        if (resultsPanel is not null) container.Push(shown, resultsPanel);
        if (best is not null)
        {
            container.Push(StringConstants.Leaderboards.TopDesignsTitle, header);
            container.Push(best, topDesigns);
        }
        designHighlights.SetData(result.Items);
        designHighlights.PushHighlights();
        container.RefreshLayouts();
    }

    public override void Refresh()
    {
        base.Refresh();
        container.UpdateLayouts();
    }

    public override void Clear()
    {
        base.Clear();
        container.Clear();
        headerGround.Rectangle.Height = 0;
        garden.Clear();
        emptyGarden.Clear();
        pendingBlocker.Clear();
        (message, fill) = (null, null);
    }
}
