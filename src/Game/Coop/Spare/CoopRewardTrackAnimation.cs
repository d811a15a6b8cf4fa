using System.Numerics;

namespace Hollyrest;

/// Animates the progress bar of the RewardTrackLayout on the same object, one token at a time. The counter at its tip dips below the steps that it passes.
public class CoopRewardTrackAnimation : Component
{
    const double StepSeconds = 0.01, DiveSeconds = 0.2;

    readonly Rectangle counter = null!, progressBarFill = null!, progressBarEmpty = null!;
    readonly Graphic progressBarFillBackground = null!, counterBackground = null!;
    readonly Label counterLabel = null!;

    Sequence? mainSequence;
    RewardTrackData? shown;

    /// Progress that the bar shows; null until the bar has been placed.
    int? animationProgress;

    public int TargetProgress { get; private set; }

    public bool IsAnimating => mainSequence is { IsPlaying: true };

    RewardTrackLayout Layout => field ??= Get<RewardTrackLayout>()!;
    RewardTrackLayout.Data? Track => Layout.TrackData;

    public void UpdateProgressBar()
    {
        if (Track is { RewardTrackData: var track }) TargetProgress = Math.Clamp(track.Progress, 0, track.MaxRequiredValue);
    }

    public override void OnUpdate()
    {
        if (Track is not { RewardTrackData: var track }) return;
        if (track != shown) (shown, animationProgress) = (track, null);
        if (animationProgress is null) UpdateProgressBar();
        if (animationProgress is null || animationProgress > TargetProgress) SetAnimationToProgress();
        else if (animationProgress < TargetProgress && !IsAnimating) AnimateStep();
    }

    /// When enabled again, the bar starts at the current progress.
    public override void OnDisable()
    {
        TweenUtils.SafeKill(mainSequence);
        animationProgress = null;
    }

    public void SetAnimationToProgress()
    {
        TweenUtils.SafeKill(mainSequence);
        ShowNumber(TargetProgress);
        counter.AnchoredPosition = GetPlace(TargetProgress);
        progressBarFill.Width = counter.AnchoredPosition.X;
    }

    public void AnimateStep()
    {
        int next = (animationProgress ?? TargetProgress - 1) + 1;
        Vector2 from = counter.AnchoredPosition, to = GetPlace(next);
        bool dives = from.Y == 0 && to.Y != 0, rises = from.Y != 0 && to.Y == 0;
        mainSequence = new Sequence()
            .Insert(0, () => ShowNumber(next))
            .Insert(0, Tweens.Run(0f, 1f, dives || rises ? DiveSeconds : StepSeconds, Move).Ease(Ease.Linear))
            .With(this);

        // The counter moves in a quarter circle when it dips below a step or rises behind it.
        void Move(float share)
        {
            var (sine, cosine) = MathF.SinCos(share * MathF.PI / 2);
            float along = dives ? 1 - cosine : rises ? sine : share, down = dives ? sine : rises ? 1 - cosine : share;
            counter.AnchoredPosition = new(float.Lerp(from.X, to.X, along), float.Lerp(from.Y, to.Y, down));
            progressBarFill.Width = float.Lerp(from.X, to.X, share);
        }
    }

    void ShowNumber(int progress)
    {
        animationProgress = progress;
        counterLabel.Text = $"{progress}";
        counterBackground.Color = progressBarFillBackground.Color = Track!.FillColor;
    }

    /// Position of the counter: below a step that is reached exactly, otherwise on the bar.
    Vector2 GetPlace(int progress)
    {
        var steps = Layout.ProgressSteps;
        float tip = Math.Clamp(RewardTrackAnimationLayout.GetProgressPosition(Track!.RewardTrackData, steps, progress), 0, progressBarEmpty.Width);
        return new(tip, -(steps.Find(one => one.Step.Requirement == progress).Step?.RewardRoot.Height ?? 0) / 2);
    }
}
