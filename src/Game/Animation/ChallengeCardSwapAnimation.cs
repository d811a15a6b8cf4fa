namespace Hollyrest;

/// Unfolds a card of the feed: first its row grows, then what it has to say fades in.
/// The feed uses its views again, so the one that is open is known by its challenge.
public class ChallengeCardSwapAnimation : ToggleAnimation
{
    const int None = -1;

    /// Kept below a card that a lesson shows above the feed.
    const float LiftedMargin = 32;

    static int openLayoutChallengeId = None;
    static Sequence? latestSequence;

    readonly ChallengeLayout challengeLayout = null!;
    readonly Box card = null!;

    /// What only an open card shows, above its last row.
    readonly Column appearingContent = null!;
    readonly CanvasGroup appearingGroup = null!;
    readonly SeriesPrizes? prizeStrip;

    IReadOnlyList<Shadow> closedShadows = [];

    /// An open card lies higher.
    public IReadOnlyList<Shadow> OpenShadows { get; set; } = [];

    // Seconds.
    public float ExpandDuration { get; set; } = 0.32f;
    public float SlideDuration { get; set; } = 0.2f;
    public Ease ExpandCurve { get; set; } = Ease.InOutCubic;

    public static bool AnyInstanceIsAnimating => latestSequence is { IsPlaying: true };

    float ContractedLayoutHeight => challengeLayout.GetSize(challengeLayout.Rectangle.Size, null).Y;
    float ExpandedLayoutHeight => ContractedLayoutHeight + appearingContent.HeightFor(appearingContent.Rectangle.Width);

    public override void OnCreate()
    {
        base.OnCreate();
        closedShadows = card.Shadows;
    }

    /// Whoever goes on with a design needs no explanation.
    public void Refresh() => Set(openLayoutChallengeId == challengeLayout.ChallengeId && !challengeLayout.IsSaved);

    public void Toggle()
    {
        if (Sequence is { IsPlaying: true }) return;
        Play();
        if (IsOpen) openLayoutChallengeId = challengeLayout.ChallengeId;
        else if (openLayoutChallengeId == challengeLayout.ChallengeId) openLayoutChallengeId = None;
    }

    public void ResetCard()
    {
        if (IsOpen) Set(false);
    }

    public override void Set(bool open)
    {
        TweenUtils.SafeKill(Sequence);
        IsOpen = open;
        Show(open);
        appearingGroup.Alpha = open ? 1 : 0;
        Resize(open ? ExpandedLayoutHeight : ContractedLayoutHeight);
    }

    public override void Play(bool open)
    {
        IsOpen = open;
        Show(true);
        float start = Rectangle.Height, end = open ? ExpandedLayoutHeight : ContractedLayoutHeight;
        var grow = Tweens.Run(start, end, ExpandDuration, Resize).Ease(ExpandCurve);
        var fade = appearingGroup.FadeTo(open ? 1 : 0, SlideDuration);
        Sequence = latestSequence = new Sequence().With(this).Append(open ? grow : fade).Append(open ? fade : grow).Append(() => Show(open));
        EventManager.Invoke(AudioEvent.OnEnterChallengeCardFlip);
    }

    void Show(bool open)
    {
        appearingContent.SetActive(open);
        card.Shadows = open ? OpenShadows : closedShadows;
        if (open) prizeStrip?.PrizeScrollRect.PlayScrolling();
        else prizeStrip?.PrizeScrollRect.StopScrolling();
    }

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
        if (hidden > 0) Rectangle.AnchoredPosition += new System.Numerics.Vector2(0, hidden);
    }
}
