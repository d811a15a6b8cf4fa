using Verrow.Common.TopEntries;

namespace Hollyrest;

/// How a garden did, as a page: its stars and prizes, the best gardens of the challenge, and the plants that stood in it.
public class ChallengeResultsLayout : Layout
{
    const int MostAttempts = 3;
    const double SecondsBetweenAttempts = 0.5;

    readonly Container container = null!;
    readonly ScrollView scroll = null!;
    readonly DesignHighlightsLayout designHighlights = null!;
    readonly PendingBlocker pendingBlocker = null!;
    readonly Layout header = null!, topDesigns = null!;

    /// Shows the letter itself.
    readonly Layout? resultsPanel;

    IResultMessage? message;

    /// The picture has swept over the empty garden already. The panel that shows it sets this.
    public bool HasPlayedSwipeAnimation { get; set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        HasPlayedSwipeAnimation = false;
        container.Clear();
        scroll.SetToTop();
        if (CheckData(data, ref message) && message.ResultData is { } result) _ = LoadData(message, result);
    }

    /// Everything appears together.
    async Task LoadData(IResultMessage shown, EntryResultData result)
    {
        pendingBlocker.Block(true);
        for (int attempt = 1; attempt <= MostAttempts; attempt++)
        {
            try
            {
                var best = await TopDesignsLayout.Load(result.EventId);
                if (this.Exists() && Object.IsActive && message == shown) PushContent(shown, result, best);
                break;
            }
            catch (Exception exception) { Log.LogException(exception); }
            if (attempt < MostAttempts) await Wait.RealSeconds(SecondsBetweenAttempts);
        }
        pendingBlocker.Clear();
    }

    void PushContent(IResultMessage shown, EntryResultData result, List<TopUserEntryDto>? best)
    {
        container.Clear();
        container.ChildLayout = new ListLayout(spacing: new(0, 20));
        if (resultsPanel is not null) container.Push(shown, resultsPanel);
        if (best is not null)
        {
            container.Push(StringConstants.Leaderboards.TopDesignsTitle, header);
            container.Push(best, topDesigns);
        }
        designHighlights.SetData(result.Items);
        designHighlights.PushHighlights();
        container.RefreshLayouts();
        result.RewardsClaimed = true;
        EventManager.Invoke(UIEvent.OnResultsClaimed, result);
        EventManager.Invoke(AudioEvent.OnChallengeResults);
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
        pendingBlocker.Clear();
        message = null;
    }
}
