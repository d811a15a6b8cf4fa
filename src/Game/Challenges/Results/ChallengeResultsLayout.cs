using Verrow.Common.Constants;
using Verrow.Common.TopEntries;

namespace Hollyrest;

/// How a garden did, as a page: its stars and prizes, the best gardens of the challenge, and the plants that stood in it.
public class ChallengeResultsLayout : Layout
{
    const string Score = "StarScore";
    const int MostAttempts = 3;
    const double SecondsBetweenAttempts = 0.5;

    /// After the first star has set out, and before the end.
    const double CountsAfter = 2, Brightening = 0.6;

    const float Gap = 20, Side = 32;

    readonly Container container = null!;

    /// Behind the head of the letter.
    readonly Box headerGround = null!;

    readonly ScrollView scroll = null!;
    readonly DesignHighlightsLayout designHighlights = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly StarScore starScore = null!;

    /// They load the pictures with which the page begins.
    readonly ImageLoader garden = null!, emptyGarden = null!;

    readonly StarScoreFlyUpAnimation flyUp = null!;
    readonly Layout header = null!, topDesigns = null!;

    /// Both show the letter itself.
    readonly Layout? messageHeader, resultsPanel;

    IResultMessage? message;

    /// The finished garden sweeps over the empty place once a visit.
    public bool HasPlayedSwipe { get; set; }

    /// Once all of it is there.
    Action? fill;

    /// Its rows are as wide as the page was when they were made.
    public override void OnCreate()
    {
        (garden.Format, emptyGarden.Format) = (ImageLoader.AssetFormat.Render, ImageLoader.AssetFormat.Render);
        this.Listen(UIEvent.OnResolutionChanged, () => fill?.Invoke());
        // The purse hangs in the same place.
        this.Listen(UIEvent.OnPurseDroppedIn, isThere => starScore.Get<CanvasGroup>()!.Alpha = isThere is true ? 0 : 1);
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

    /// Until the stars of the result have arrived.
    public void ShowStars(double score) => starScore.SetData(score);

    /// What the result changes in the player's own score. Stars fly there for beginners, unless it is lower than before.
    public Sequence CollectStars(EntryResultData result, double before, double after)
    {
        var counting = starScore.Get<StarScoreHeaderAnimation>()?.FullSequence(before, after);
        if (after < before || !NUFManager.IsNUFChallenge(result.EventId)) return new Sequence().Append(counting);
        var collecting = flyUp.FullSequence(result.Score).Insert(CountsAfter, counting);
        // Five stars keep it dark until a tap.
        return result.Score == ConstEntry.StarsForBoth ? collecting
            : collecting.Insert(collecting.Duration - Brightening, () => Dim(false)).Insert(0, () => Dim(true));
    }

    void Dim(bool dim)
    {
        if (EffectsLayerController.Controller is not { } effects) return;
        if (dim) effects.RequestScreenDimActivated(this);
        else effects.RequestScreenDimRemoved(this);
        if (dim) effects.RaiseContent(Score);
        else effects.UnraiseContent(Score);
    }

    /// Everything appears together.
    async Task LoadData(IResultMessage shown, EntryResultData result)
    {
        for (int attempt = 1; attempt <= MostAttempts; attempt++)
        {
            try
            {
                var pictures = Task.WhenAll(garden.LoadImage(result.LargeImage), emptyGarden.LoadImage(ChallengeUtils.GetEmptyChallengeRender(result.LargeImage)));
                var best = Engine.Get<ChallengeManager>() is { } manager ? await manager.FetchTopDesigns(result.EventId) : null;
                await Task.WhenAll((best ?? []).Take(TopDesignsLayout.Least).Select(LoadThumbnail).Append(pictures));
                // A page that is used again is given its letter before it opens.
                await Wait.Until(() => !this.Exists() || message != shown || Object.IsActive);
                if (this.Exists() && message == shown) PushContent(shown, result, best);
                break;
            }
            catch (Exception exception) { Log.LogException(exception); }
            if (attempt < MostAttempts) await Wait.RealSeconds(SecondsBetweenAttempts);
        }
    }

    /// One that can't be had doesn't hold up the others.
    static async Task LoadThumbnail(TopUserEntryDto entry)
    {
        if (SafeSet.Format(entry.ImageUrl, "SIZE", TopDesignButton.UsualSize) is not { Length: > 0 } address) return;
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
