using System.Numerics;

namespace Hollyrest;

/// Details of an entry: the garden's picture, its owner and score, and the items and plants in it.
public class EntryDetailsPanel : Panel<EntryResultData>, IFooterHandler
{
    const float Gap = 16, Side = 32, BottomSpace = 70;

    readonly Label titleLabel = null!, seriesLabel = null!;
    readonly IconElement climateIcon = null!;
    readonly Container container = null!;
    readonly ScrollView scrollRect = null!;
    readonly DesignHighlightsLayout designHighlights = null!;
    readonly FooterWarningLayout warningLayout = null!;
    readonly ClimateTooltip climateTooltip = null!;

    readonly Box itemsBackground = null!;

    readonly Layout subjectPanel = null!, selectorLayout = null!, itemButtonLayout = null!;

    /// List index at which each tab's section begins.
    public List<int> SelectorTargetIndexes { get; private set; } = [];

    /// Whether the sweep from the empty to the finished garden has played. It plays once per visit.
    public bool HasPlayedSwipe { get; set; }

    public Container Container => container;
    public ScrollView ScrollRect => scrollRect;

    public override void OnCreate()
    {
        container.PinFirstHeader = false;
        this.Listen(UIEvent.OnLockedNurturePressed, warningLayout.SetData, whileEnabled: true);
    }

    protected override void Take(EntryResultData entry)
    {
        SetHeader(GlobalData.GameData?.Challenges.GetLocalized(entry.EventId));
        warningLayout.Clear();
    }

    void SetHeader(ChallengeData? challenge)
    {
        titleLabel.Text = challenge?.Name ?? "";
        bool isSeries = ChallengeUtils.IsSeries(challenge, out var series, out _);
        seriesLabel.SetActive(isSeries);
        if (isSeries)
            seriesLabel.Text = SafeSet.Format(StringConstants.Series.SeriesDesignDisplayName,
                "name", series!.Name, "number", $"{series.Challenges.IndexOf(challenge!.Id) + 1}");
        climateIcon.SetData(ClimateUtils.LoadClimateSprite(challenge));
    }

    public override void Refresh()
    {
        base.Refresh();
        scrollRect.Rectangle.OffsetMin = new(0, ScreenFrame.FooterHeight);
        if (Shown is not { } entry) return;
        var ids = entry.Items.Distinct().Where(static id => id != 0).ToList();
        container.Clear();
        container.ChildLayout = new ListLayout();
        container.Push(entry, subjectPanel);
        container.PushHeader(this, selectorLayout);
        SelectorTargetIndexes = [container.Count];
        float start = container.Size;
        container.ChildLayout = GetGrid();
        container.PushList(ids.ConvertAll(static id => GlobalData.GameData?.Items[id]).OfType<ItemData>(), itemButtonLayout);
        container.PushSpace(BottomSpace);
        (itemsBackground.Rectangle.AnchoredPosition, itemsBackground.Rectangle.Height) = (new(0, -start), container.Size - start);
        SelectorTargetIndexes.Add(container.Count);
        designHighlights.IsMe = entry.UserId == GlobalData.UserId;
        designHighlights.SetData(ids);
        designHighlights.PushHighlights();
        container.RefreshLayouts();
    }

    GridLayout GetGrid()
    {
        var cell = itemButtonLayout.GetSize();
        float room = container.ContentSize.X - 2 * Side;
        int columns = Math.Max(1, (int)((room + Gap) / (cell.X + Gap)));
        return new(columns) { CellSize = cell, Options = new(new Vector2(columns > 1 ? (room - columns * cell.X) / (columns - 1) : 0, Gap), new(Side, Gap)) };
    }

    public bool IsOverlay => true;

    public override bool OnBackPressed() => CanvasManager.Instance?.PreviousScreen?.Get<ProfileScreen>()?.OnBackPressed() ?? base.OnBackPressed();

    public void OnFooterPressed() => InputManager.OnBackPressed();

    public override void Open() => scrollRect.SetToTop();

    public override void Close()
    {
        if (CanvasManager.Instance?.TopScreen?.Get<ProfileScreen>() is not null) EventManager.Invoke(NUFEvent.OnPanelClosed);
    }

    public void OnClimateButtonPressed()
    {
        if (GlobalData.GameData?.Challenges.GetLocalized(Shown?.EventId ?? 0) is { } challenge) climateTooltip.SetData(ClimateUtils.ClimateLabel(challenge));
    }

    public override void Clear()
    {
        base.Clear();
        container.Clear();
        warningLayout.Clear();
        HasPlayedSwipe = false;
    }
}
