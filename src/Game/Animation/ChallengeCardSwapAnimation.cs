using System.Numerics;

namespace Hollyrest;

/// Flips a challenge card of the feed. On a closed card, the info card is tucked behind the picture; to open, it grows, moves down until it is clear of the
/// picture, and slides up again in front of it.
/// The feed recycles its views, so the open card is remembered by its challenge's id.
public class ChallengeCardSwapAnimation : ToggleAnimation
{
    const int None = -1;

    /// Minimum distance from the window's lower edge, for a card that the tutorial shows above the feed.
    const float RaisedMargin = 32;

    static int openLayoutChallengeId = None;
    static Sequence? latestSequence;

    readonly ChallengeLayout challengeLayout = null!;
    readonly Box imageCard = null!, infoCard = null!;

    /// Content that only an open card shows. Its height is that of the open info card.
    readonly Column expandedFace = null!;

    /// Elements with a different position and size on each face.
    readonly List<RTPair> expandingContent = [];
    readonly List<CanvasGroup> appearingContent = [], disappearingContent = [];

    /// Progress bar of the challenge's series. It lies on the picture's lower edge, or on the upper edge of an open info card.
    readonly SeriesProgressionBar seriesBar = null!;
    readonly SeriesPrizes? prizeStrip;

    IReadOnlyList<Shadow> closedShadows = [];
    float previewHeight;

    public IReadOnlyList<Shadow> OpenShadows { get; set; } = [];

    // Seconds.
    public float ExpandDuration { get; set; } = 0.3f;
    public float SlideDuration { get; set; } = 0.25f;

    public Ease FullCurve { get; set; } = Ease.Linear;
    public Ease ExpandCurve { get; set; } = Ease.Linear;
    public Ease SlideCurve { get; set; } = Ease.Linear;

    // Positions of the info card's upper edge, measured upwards from the picture's lower edge.
    public float OpenCardPosition { get; set; }
    public float ClosedCardPosition { get; set; }
    public float LowestAnimatingCardPosition { get; set; }

    public static bool AnyInstanceIsAnimating => latestSequence is { IsPlaying: true };

    float ExpandedHeight => expandedFace.HeightFor(infoCard.Rectangle.Width);
    float ContractedLayoutHeight => previewHeight + imageCard.Rectangle.Height - ClosedCardPosition;
    float ExpandedLayoutHeight => ExpandedHeight + imageCard.Rectangle.Height - OpenCardPosition;
    float LayoutHeight => IsOpen ? ExpandedLayoutHeight : ContractedLayoutHeight;

    public override void OnCreate()
    {
        base.OnCreate();
        (closedShadows, previewHeight, Duration) = (infoCard.Shadows, infoCard.Rectangle.Height, ExpandDuration + SlideDuration);
        SaveCardRTState();
    }

    /// A challenge with a saved design stays closed, because a tap on it leads straight into the garden.
    public void Refresh() => Set(openLayoutChallengeId == challengeLayout.ChallengeId && !challengeLayout.IsSaved);

    public void Toggle()
    {
        if (Sequence is { IsPlaying: true }) return;
        Play();
        if (IsOpen) openLayoutChallengeId = challengeLayout.ChallengeId;
        else if (openLayoutChallengeId == challengeLayout.ChallengeId) openLayoutChallengeId = None;
        // Z-order: the growing card has to cover the rows below until they have moved out of its way.
        if (!challengeLayout.IsRaisedByTutorial) challengeLayout.Object.SiblingIndex = int.MaxValue;
    }

    public void ResetCard()
    {
        if (IsOpen) Set(false);
    }

    /// Resets the static state when the feed is created, because the game may have been restarted, possibly with another player.
    public static void Forget() => (openLayoutChallengeId, latestSequence) = (None, null);

    public override void Set(bool open)
    {
        ShowPreview();
        if (open)
        {
            Play(true);
            Sequence!.Complete();
        }
        else Resize(ContractedLayoutHeight);
    }

    /// Saves the closed positions and sizes of the expanding elements. Has to be called again when the card gets another challenge.
    public void SaveCardRTState()
    {
        foreach (var pair in expandingContent) pair.SaveInitialStates();
    }

    /// Shows the closed face at once, without resizing the row.
    public void ShowPreview()
    {
        TweenUtils.SafeKill(Sequence);
        IsOpen = false;
        ShowShadows();
        OrderCards();
        expandedFace.SetActive(false);
        (infoCard.Rectangle.Height, infoCard.Rectangle.AnchoredPosition) = (previewHeight, new(0, At(ClosedCardPosition)));
        foreach (var pair in expandingContent) pair.LoadInitialStates();
        foreach (var group in appearingContent) group.Alpha = 0;
        foreach (var group in disappearingContent) group.Alpha = 1;
        AttachSeriesBar();
        seriesBar.Rectangle.AnchoredPosition = new(0, seriesBar.Rectangle.Height);
        SetSeriesBarCorners(0);
        prizeStrip?.PrizeScrollRect.StopScrolling();
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        expandedFace.SetActive(true);
        ShowShadows();
        var flip = open ? new Sequence().Append(Expand()).Insert(ExpandDuration, OrderCards).Append(Slide())
            : new Sequence().Append(Slide()).Insert(SlideDuration, OrderCards).Append(Expand());
        Sequence = latestSequence = flip.With(this).Ease(FullCurve)
            .Insert(0, Tweens.Run(Rectangle.Height, LayoutHeight, Duration, Resize).Ease(Ease.Linear))
            .Append(() => expandedFace.SetActive(open));
        EventManager.Invoke(AudioEvent.OnEnterChallengeCardFlip);
        if (open) prizeStrip?.PrizeScrollRect.PlayScrolling();
        else prizeStrip?.PrizeScrollRect.StopScrolling();
    }

    /// Step behind the picture: resizes the info card from one face's height to the other's.
    Sequence Expand()
    {
        var stage = new Sequence().Ease(ExpandCurve)
            .Insert(0, infoCard.Object.ResizeTo(infoCard.Rectangle.SizeDelta with { Y = IsOpen ? ExpandedHeight : previewHeight }, ExpandDuration))
            .Insert(0, infoCard.Object.SlideToY(At(IsOpen ? LowestAnimatingCardPosition : ClosedCardPosition), ExpandDuration));
        foreach (var pair in expandingContent)
            stage.Insert(0, IsOpen ? pair.DoExpandMove(ExpandDuration) : pair.DoRestoreMove(ExpandDuration))
                .Insert(0, IsOpen ? pair.DoExpandSizeDelta(ExpandDuration) : pair.DoRestoreSizeDelta(ExpandDuration));
        return IsOpen ? stage : MoveSeriesBar(stage, ExpandDuration);
    }

    /// Step in front of the picture: slides the info card and cross-fades the two faces.
    Sequence Slide()
    {
        var stage = new Sequence().Ease(SlideCurve)
            .Insert(0, infoCard.Object.SlideToY(At(IsOpen ? OpenCardPosition : LowestAnimatingCardPosition), SlideDuration));
        foreach (var group in appearingContent) stage.Insert(0, group.FadeTo(IsOpen ? 1 : 0, SlideDuration));
        foreach (var group in disappearingContent) stage.Insert(0, group.FadeTo(IsOpen ? 0 : 1, SlideDuration));
        return IsOpen ? MoveSeriesBar(stage, SlideDuration) : stage;
    }

    float At(float position) => position - imageCard.Rectangle.Height;

    void OrderCards() => infoCard.Object.SiblingIndex = IsOpen ? int.MaxValue : 0;

    void ShowShadows() => infoCard.Shadows = IsOpen ? OpenShadows : closedShadows;

    // ---- the series' bar ----

    Sequence MoveSeriesBar(Sequence stage, float seconds) => stage.Insert(0, AttachSeriesBar)
        .Insert(0, seriesBar.Object.SlideToY(IsOpen ? 0 : seriesBar.Rectangle.Height, seconds))
        .Insert(0, Tweens.Run(IsOpen ? 0f : 1, IsOpen ? 1 : 0, seconds, SetSeriesBarCorners));

    /// Makes the series' bar a child of the card that it belongs to, without moving it on the screen.
    void AttachSeriesBar()
    {
        var (bar, place) = (seriesBar.Rectangle, seriesBar.Object.Position);
        bar.Object.SetParent(IsOpen ? infoCard.Object : imageCard.Object);
        (bar.AnchorMin, bar.AnchorMax) = IsOpen ? (Vector2.UnitY, Vector2.One) : (Vector2.Zero, Vector2.UnitX);
        bar.Object.Position = place;
    }

    /// Gives the series' bar the corner radius of the edge that it lies on.
    void SetSeriesBarCorners(float open)
    {
        float above = infoCard.Radius.TopLeft * open, below = imageCard.Radius.BottomLeft * (1 - open);
        seriesBar.Ground.Radius = new(above, above, below, below);
    }

    // ---- the row ----

    /// Resizes the card and moves the rows below it. Other cards in the same row keep their size.
    void Resize(float height)
    {
        if (challengeLayout.IsRaisedByTutorial) ResizeRaisedCard(height);
        if (challengeLayout.Object.Above<Container>() is not { } feed || !feed.IsValidIndex(challengeLayout.Index)) challengeLayout.Rectangle.Height = height;
        else
        {
            int index = challengeLayout.Index, below = index + 1;
            var row = feed.GetRect(index);
            while (below < feed.Count && feed.GetRect(below).Y == row.Y) below++;
            feed.ModifyRect(index, new(row.Position, row.Size with { Y = height }), updateOtherRects: false);
            feed.MoveRects(below, height - row.Height);
        }
    }

    /// Resizes a card that the tutorial shows above the feed. It grows downwards, and moves up where it would leave the window.
    void ResizeRaisedCard(float height)
    {
        float top = Rectangle.AnchoredPosition.Y + (1 - Rectangle.Pivot.Y) * Rectangle.Height;
        Rectangle.Height = height;
        Rectangle.AnchoredPosition = Rectangle.AnchoredPosition with { Y = top - (1 - Rectangle.Pivot.Y) * height };
        var window = Object.Parent!.Rectangle!;
        float hidden = window.Area.YMin + RaisedMargin - window.ToLocal(Rectangle.WorldArea.Position).Y;
        if (hidden > 0) Rectangle.AnchoredPosition += new Vector2(0, hidden);
    }
}
