using System.Numerics;

namespace Hollyrest;

/// Turns a card of the feed to its other face. Closed, the info card is tucked behind the picture. To open, it grows and dips until it is clear of
/// the picture, and rises again in front of it with more to say, while its row makes room.
/// The feed uses its views again, so the one that is open is known by its challenge.
public class ChallengeCardSwapAnimation : ToggleAnimation
{
    const int None = -1;

    /// Kept below a card that a lesson shows above the feed.
    const float LiftedMargin = 32;

    static int openLayoutChallengeId = None;
    static Sequence? latestSequence;

    readonly ChallengeLayout challengeLayout = null!;
    readonly Box imageCard = null!, infoCard = null!;

    /// What only an open card says. The info card is as high as that.
    readonly Column expandedFace = null!;

    /// Has another place on each face.
    readonly List<RTPair> expandingContent = [];
    readonly List<CanvasGroup> appearingContent = [], disappearingContent = [];

    /// Lies on the picture's lower edge or, once the card is open, on the upper one of the info card.
    readonly SeriesProgressionBar seriesBar = null!;
    readonly SeriesPrizes? prizeStrip;

    IReadOnlyList<Shadow> closedShadows = [];
    float previewHeight;

    /// An open card lies higher.
    public IReadOnlyList<Shadow> OpenShadows { get; set; } = [];

    // Seconds.
    public float ExpandDuration { get; set; } = 0.3f;
    public float SlideDuration { get; set; } = 0.25f;

    public Ease FullCurve { get; set; } = Ease.Linear;
    public Ease ExpandCurve { get; set; } = Ease.Linear;
    public Ease SlideCurve { get; set; } = Ease.Linear;

    // Where the info card begins, upwards from the picture's lower edge.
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

    /// Whoever goes on with a design needs no explanation.
    public void Refresh() => Set(openLayoutChallengeId == challengeLayout.ChallengeId && !challengeLayout.IsSaved);

    public void Toggle()
    {
        if (Sequence is { IsPlaying: true }) return;
        Play();
        if (IsOpen) openLayoutChallengeId = challengeLayout.ChallengeId;
        else if (openLayoutChallengeId == challengeLayout.ChallengeId) openLayoutChallengeId = None;
        // What it grows over makes room a little later.
        if (!challengeLayout.IsLifted) challengeLayout.Object.SiblingIndex = int.MaxValue;
    }

    public void ResetCard()
    {
        if (IsOpen) Set(false);
    }

    /// For a game that begins anew, maybe with another player.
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

    /// Where everything stands while the card is closed, for a challenge that it has just been given.
    public void SaveCardRTState()
    {
        foreach (var pair in expandingContent) pair.SaveInitialStates();
    }

    /// The row keeps its size.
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
        HangSeriesBar();
        seriesBar.Rectangle.AnchoredPosition = new(0, seriesBar.Rectangle.Height);
        RoundSeriesBar(0);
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

    /// Behind the picture: from the height of one face to that of the other.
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

    /// In front of the picture: from what one face says to what the other does.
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

    Sequence MoveSeriesBar(Sequence stage, float seconds) => stage.Insert(0, HangSeriesBar)
        .Insert(0, seriesBar.Object.SlideToY(IsOpen ? 0 : seriesBar.Rectangle.Height, seconds))
        .Insert(0, Tweens.Run(IsOpen ? 0f : 1, IsOpen ? 1 : 0, seconds, RoundSeriesBar));

    /// On the card that it belongs to now. For the eye it stays where it is.
    void HangSeriesBar()
    {
        var (bar, place) = (seriesBar.Rectangle, seriesBar.Object.Position);
        bar.Object.SetParent(IsOpen ? infoCard.Object : imageCard.Object);
        (bar.AnchorMin, bar.AnchorMax) = IsOpen ? (Vector2.UnitY, Vector2.One) : (Vector2.Zero, Vector2.UnitX);
        bar.Object.Position = place;
    }

    /// It is as round as the edge that it lies on.
    void RoundSeriesBar(float open)
    {
        float above = infoCard.Radius.TopLeft * open, below = imageCard.Radius.BottomLeft * (1 - open);
        seriesBar.Ground.Radius = new(above, above, below, below);
    }

    // ---- the row ----

    /// The rows below go along; a card beside it stays.
    void Resize(float height)
    {
        if (challengeLayout.IsLifted) ResizeLifted(height);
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

    /// It grows downwards, and up where the window ends.
    void ResizeLifted(float height)
    {
        float top = Rectangle.AnchoredPosition.Y + (1 - Rectangle.Pivot.Y) * Rectangle.Height;
        Rectangle.Height = height;
        Rectangle.AnchoredPosition = Rectangle.AnchoredPosition with { Y = top - (1 - Rectangle.Pivot.Y) * height };
        var window = Object.Parent!.Rectangle!;
        float hidden = window.Area.YMin + LiftedMargin - window.ToLocal(Rectangle.WorldArea.Position).Y;
        if (hidden > 0) Rectangle.AnchoredPosition += new Vector2(0, hidden);
    }
}
