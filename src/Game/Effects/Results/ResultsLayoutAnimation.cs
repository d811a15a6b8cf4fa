using System.Numerics;
using Tollmere.Transactions;
using Verrow.Common.Constants;

namespace Hollyrest;

/// Reveals a challenge result: the stars fill while their panel grows, then the comment and the prizes appear. Five stars are celebrated until the screen is
/// touched.
public class ResultsLayoutAnimation : Component
{
    const string StarsContent = "FiveStarAnimationContent", HeaderContent = "StarScore";

    // Seconds.
    const float FillDelay = 1.25f, DimLeadSeconds = 0.5f, LabelPopSeconds = 0.05f, SettleSeconds = 0.3f, Fade = 0.6f, SlowFadeSeconds = 1, BrightenSeconds = 3,
        BurstDelay = 0.125f, Growing = 1, BadgeDelay = 0.4f, Pause = 0.5f, SharePopSeconds = 0.5f, CelebrationInterval = 4, ShineDelay = 2;

    /// Seconds before the celebration of five stars: after a reveal, while prizes still fly, and for a result that is shown without one.
    const double CelebrationDelayAfterPrizes = 3.2, CelebrationDelayWithoutReveal = 0.6;

    /// RaiseStartShare: start of the panel's growth, as a share of the time in which the stars fill. RaiseShorteningPerStar: seconds by which the growth is
    /// shorter than that time, for each star up to PanelRaiseStartPointScore.
    const double RaiseStartShare = 0.32, RaiseShorteningPerStar = 0.4;

    const int MaxCelebrations = 4000;

    readonly ResultsStarsBar starsBar = null!;
    readonly CanvasGroup scoreLabelCanvasGroup = null!;

    readonly SceneObject scorePanel = null!;
    readonly CanvasGroup? commentLabelCanvasGroup, prizeContainerCanvasGroup;

    readonly CanvasGroup? partialDim;
    readonly Particles? scorePanelParticleBurst;

    /// Single bursts above the picture and the panel, for five stars.
    readonly List<Particles> fiveStarParticles = [];

    /// Continuous sparkles above the picture and the score, for five stars. A touch stops them.
    readonly List<Particles> lingeringParticles = [];

    readonly ResultsShineAnimation? shineAnimation;
    readonly List<ItemRewardAnimation> prizes = [];
    readonly SceneObject? shareButton;

    Sequence? mainSequence, repeatingSequence;
    float score, openHeight;

    /// Rewards that fly to the header after the reveal.
    public IReadOnlyList<LineItem> Rewards { get; set; } = [];

    /// Creates a sequence that plays before the stars fill, such as the transition from the empty to the finished garden.
    public Func<Sequence>? Opening { get; set; }

    /// Height of the list row around this view until the prizes appear, or 0 for a row that doesn't grow.
    public float ClosedHeight { get; set; }

    // Growth of the panel: its scale towards five stars, an addition for exactly five, and the score from which it grows.
    public float MaximumPanelGrowthScale { get; set; } = 1.12f;
    public float AdditionalFiveStarPanelGrowth { get; set; } = 0.04f;
    public float PanelRaiseStartPointScore { get; set; } = 3;

    public float DropPanelDuration { get; set; } = 0.25f;
    public Ease DropPanelCurve { get; set; } = Ease.InQuad;
    public Ease FillCurve { get; set; } = Ease.InOutSine;

    bool IsMaximumScore => score == ConstEntry.StarsForBothPrizes;
    bool IsGoodScore => score >= ConstEntry.StarsForFirstPrize;

    /// Whether the view was hidden during the animation. It then shows the final state when it is enabled again.
    bool isInterrupted;

    public override void OnEnable()
    {
        if (isInterrupted) Set(score);
    }

    public override void OnDisable()
    {
        isInterrupted = mainSequence is { IsActive: true } || repeatingSequence is { IsActive: true };
        TweenUtils.SafeKill(mainSequence);
        TweenUtils.SafeKill(repeatingSequence);
        if (isInterrupted) Dim(false);
    }

    public override void OnUpdate()
    {
        if (InputManager.IsTouching) StopLingering();
    }

    void StopLingering() => lingeringParticles.ForEach(static sparkles => sparkles.Stop());

    public void Initialize()
    {
        starsBar.Clear();
        scorePanel.LocalScale = Vector3.One;
        scoreLabelCanvasGroup.Alpha = 0;
        foreach (var group in new[] { commentLabelCanvasGroup, prizeContainerCanvasGroup, partialDim }) group.SetAlpha(0);
        shareButton?.LocalScale = Vector3.Zero;
        shineAnimation?.Clear();
        SetRowHeight(ClosedHeight);
    }

    public Sequence FullSequence(float starScore)
    {
        (score, isInterrupted) = (starScore, false);
        if (Row is var (list, index)) openHeight = list.GetRect(index).Height;
        mainSequence = new Sequence().Insert(0, Initialize).Append(Opening?.Invoke()).Insert(Opening is null ? 0 : FillDelay, FillAndRaise());
        if (IsGoodScore)
            mainSequence.Insert(0, () => prizes.ForEach(static prize => prize.Set()))
                .Append(scoreLabelCanvasGroup.FadeTo(1, LabelPopSeconds))
                .Append(Drop()).Append(Unfold()).Append(PopPrizes());
        else mainSequence.Append(SettleQuietly());
        return mainSequence.Append(ShowShareButton);
    }

    // ---- the stars ----

    Sequence FillAndRaise()
    {
        var filling = starsBar.FillStars(score);
        if (score > PanelRaiseStartPointScore)
        {
            filling.Insert(RaiseStartShare * filling.Duration, Raise(filling.Duration - RaiseShorteningPerStar * PanelRaiseStartPointScore));
            SoundAt(3, AudioEvent.OnCallScoreStarThree);
        }
        if (IsGoodScore) SoundAt(4, AudioEvent.OnCallScoreStarFour);
        if (IsMaximumScore) SoundAt(5, AudioEvent.OnCallScoreStarFive);
        if (IsMaximumScore) filling.Insert(filling.Duration - DimLeadSeconds, () => Dim(true));
        return filling.Ease(FillCurve);

        void SoundAt(int stars, AudioEvent sound) => filling.Insert(filling.Duration * stars / MathF.Ceiling(score), () => EventManager.Invoke(sound));
    }

    Sequence Raise(double duration)
    {
        float share = (score - PanelRaiseStartPointScore) / (ConstEntry.StarsForBothPrizes - PanelRaiseStartPointScore);
        float scale = 1 + (MaximumPanelGrowthScale - 1) * share + (IsMaximumScore ? AdditionalFiveStarPanelGrowth : 0);
        scorePanelParticleBurst?.Burst = (int)(50 + 100 * share);
        return new Sequence()
            .Insert(0, () => EffectsLayerController.Controller?.RaiseContent(StarsContent))
            .Insert(0, scorePanel.ScaleTo(scale, duration))
            .Insert(0, partialDim?.FadeTo(0.7f + 0.3f * share, duration));
    }

    Sequence Drop()
    {
        var drop = new Sequence()
            .Insert(0, scorePanel.ScaleTo(1, DropPanelDuration).Ease(DropPanelCurve))
            .Append(FadeAwayPartialDim)
            .Insert(BurstDelay, () => scorePanelParticleBurst?.Play());
        return IsMaximumScore ? drop.Insert(0, starsBar.ExpandStars()).Insert(BurstDelay, BurstForFiveStars) : drop;
    }

    void BurstForFiveStars()
    {
        fiveStarParticles.ForEach(static burst => burst.Play());
        lingeringParticles.ForEach(static sparkles => sparkles.Play());
    }

    /// The panel with five stars stays raised until the celebration ends.
    void FadeAwayPartialDim() => partialDim?.FadeTo(0, BrightenSeconds).Ease(Ease.OutQuint).Then(() =>
    {
        if (!IsMaximumScore) EffectsLayerController.Controller?.UnraiseContent(StarsContent);
    });

    Sequence SettleQuietly() => new Sequence()
        .Insert(0, scorePanel.ScaleTo(1, SettleSeconds))
        .Insert(0, FadeAwayPartialDim)
        .Append(scoreLabelCanvasGroup.FadeTo(1, Fade))
        .Append(commentLabelCanvasGroup?.FadeTo(1, SlowFadeSeconds));

    // ---- prizes ----

    Sequence Unfold() => new Sequence()
        .Insert(0, ClosedHeight > 0 && Row is var (list, index) ? list.AnimateRectSize(index, openHeight, Growing) : null)
        .Insert(0, commentLabelCanvasGroup?.FadeTo(1, Fade))
        .Insert(0, prizeContainerCanvasGroup?.FadeTo(1, Fade));

    Sequence PopPrizes()
    {
        var popping = new Sequence();
        foreach (var prize in prizes.Where(static prize => prize.Object.ActiveSelf))
            popping.Insert(0, prize.PopRewardSequence()).Insert(BadgeDelay, prize.PopBadge());
        return popping.AppendWait(Pause);
    }

    public void ShowShareButton()
    {
        if (IsGoodScore) shareButton?.ScaleTo(1, SharePopSeconds).Ease(Ease.OutBack);
    }

    public void FlyRewards()
    {
        if (!Rewards.ContainsCurrency()) return;
        if (IsActiveAndEnabled) EffectsLayerController.Controller?.PlayCurrencyAnimation(Rewards, prizeContainerCanvasGroup.OrNull()?.Object.Position);
        // The player is on another screen, whose currency button already includes the rewards. Flying them would count them twice.
        else EventManager.Invoke(GameEvent.SyncWithInventory);
    }

    // ---- five stars ----

    /// Celebrates five stars until the screen is touched. The long wait keeps everything that follows from starting before.
    public Sequence ShowMaximumScoreAnimation() =>
        IsMaximumScore ? new Sequence().AppendWait(CelebrationDelayAfterPrizes).Append(Celebrate).AppendWait(MaxCelebrations * CelebrationInterval) : new();

    void Celebrate()
    {
        TweenUtils.SafeKill(repeatingSequence);
        repeatingSequence = new Sequence().AppendWait(CelebrationInterval)
            .Insert(0, starsBar.StarBumpsSequence())
            .Insert(ShineDelay, shineAnimation?.ShineSequence()).Repeat();
    }

    // ---- without animation ----

    public void Set(float starScore)
    {
        (score, isInterrupted) = (starScore, false);
        TweenUtils.SafeKill(repeatingSequence);
        starsBar.Set(score);
        scorePanel.LocalScale = Vector3.One;
        partialDim.SetAlpha(0);
        scoreLabelCanvasGroup.Alpha = 1;
        commentLabelCanvasGroup.SetAlpha(1);
        prizeContainerCanvasGroup.SetAlpha(1);
        SetRowHeight(openHeight);
        prizes.ForEach(static prize => prize.Clear());
        shareButton?.LocalScale = IsGoodScore ? Vector3.One : Vector3.Zero;
        if (!IsMaximumScore) return;
        starsBar.SetExpanded();
        repeatingSequence = Tweens.After(CelebrationDelayWithoutReveal, Celebrate);
    }

    public void SkipAnimation()
    {
        Set(score);
        scorePanelParticleBurst?.Stop();
        fiveStarParticles.ForEach(static burst => burst.Stop());
        StopLingering();
        Dim(false);
    }

    void Dim(bool dim)
    {
        if (EffectsLayerController.Controller is not { } effects) return;
        effects.Dim(this, dim);
        effects.Raise(StarsContent, dim);
        effects.Raise(HeaderContent, dim);
    }

    /// The list around this view, and the index of its row there.
    (Container List, int Index)? Row => Object.Above<Container>() is { } list && Object.Above<Layout>() is { } row ? (list, row.Index) : null;

    void SetRowHeight(float height)
    {
        if (ClosedHeight <= 0 || height <= 0 || Row is not var (list, index)) return;
        var place = list.GetRect(index);
        list.ModifyRect(index, new(place.Position, new(place.Width, height)));
    }
}
