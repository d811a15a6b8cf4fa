using System.Numerics;

namespace Hollyrest;

/// Animates tokens that are added to a team: they fly to the progress bar, then the bar, its marker and the counters follow.
/// CurrentMyProgress and the other Current properties are ahead of the animation, so that the next one starts where the running one will end.
public class Coop2RewardTrackAnimation : Component
{
    /// Distance from the left edge of a step to its centre, in canvas units.
    const float StepCenterOffset = 35;

    readonly Rectangle progressBarEmpty = null!;
    readonly List<Graphic> backgrounds = [];
    readonly TranslateToPositionAnimation moveCounterAnimation = null!;
    readonly CountingLabelAnimation countingCounterAnimation = null!, yourCurrencyCounterAnimation = null!, partnerCurrencyCounterAnimation = null!;
    readonly FillToPositionAnimation progressBarAnimation = null!;
    readonly FlyingCurrencyAnimation yourFlyingAnimation = null!, partnerFlyingAnimation = null!;
    readonly FlyUpCurrency coopFlyUpCurrencyTemplate = null!;

    CoopTeamData? team;
    RewardTrackLayout.Data? track;
    IReadOnlyList<(RewardTrackStep Step, Layout Layout)> steps = [];
    List<Sequence> sequences = [];

    /// The bar's left inset.
    public float BarStartOffset { get; set; }

    public int CurrentMyProgress { get; set; }
    public int CurrentMyCurrency { get; set; }
    public int CurrentPartnerHelp { get; set; }

    public bool IsAnimating => sequences.Exists(static one => one.IsPlaying);

    static string Format => (GlobalData.CoopData?.CurrencyIcon ?? "") + " {0}";

    IEnumerable<ProgressAnimation> Parts =>
        [moveCounterAnimation, countingCounterAnimation, yourCurrencyCounterAnimation, partnerCurrencyCounterAnimation, progressBarAnimation];

    public void Set(CoopTeamData team, RewardTrackLayout.Data track, IReadOnlyList<(RewardTrackStep, Layout)> steps)
    {
        Stop();
        (this.team, this.track, this.steps) = (team, track, steps);
        Refresh();
        var currency = GlobalData.CoopData?.CurrencyData;
        partnerCurrencyCounterAnimation.Set(Format, CurrentPartnerHelp);
        UpdateCounterPosition();
        yourFlyingAnimation.Set(coopFlyUpCurrencyTemplate, currency?.ImageMedium);
        partnerFlyingAnimation.Set(coopFlyUpCurrencyTemplate, currency?.ImageMedium);
        foreach (var ground in backgrounds) ground.Color = track.FillColor;
    }

    /// Resets the values to the team's state, except for the partner's tokens that the player hasn't seen yet: they are animated later.
    public void Refresh()
    {
        if (team is null) return;
        CurrentMyCurrency = CoopManager.CurrentCoopTokens;
        CurrentPartnerHelp = team.LastPartnerProgressPopup;
        CurrentMyProgress = team.Progress - Math.Max(0, (team.PartnerUser?.Progress ?? 0) - CurrentPartnerHelp);
    }

    /// Shows the current state without animation.
    public void UpdateCounterPosition()
    {
        Refresh();
        float tip = GetFill(CurrentMyProgress);
        moveCounterAnimation.Set(new(tip, 0));
        progressBarAnimation.Set(tip);
        countingCounterAnimation.Set(Format, CurrentMyProgress);
        yourCurrencyCounterAnimation.Set(Format, CurrentMyCurrency);
    }

    /// Completes all running animations at once.
    public void Stop()
    {
        yourFlyingAnimation.Stop();
        partnerFlyingAnimation.Stop();
        foreach (var part in Parts) part.Stop();
        var playing = sequences;
        sequences = [];
        foreach (var one in playing) if (one.IsActive) one.Complete();
    }

    public Sequence PlayYourProgress(int added)
    {
        int before = CurrentMyCurrency;
        CurrentMyCurrency -= added;
        return Play(added, yourCurrencyCounterAnimation, before, CurrentMyCurrency, yourFlyingAnimation);
    }

    public Sequence PlayPartnerProgress(int targetPartnerHelp)
    {
        int before = CurrentPartnerHelp;
        CurrentPartnerHelp = targetPartnerHelp;
        return Play(targetPartnerHelp - before, partnerCurrencyCounterAnimation, before, targetPartnerHelp, partnerFlyingAnimation);
    }

    Sequence Play(int added, CountingLabelAnimation counter, int from, int to, FlyingCurrencyAnimation flying)
    {
        if (added <= 0) return new();
        int before = CurrentMyProgress, target = CurrentMyProgress += added;
        float tip = GetFill(target);
        var after = new Sequence()
            .Insert(0, moveCounterAnimation.Play(new Vector2(tip, 0)))
            .Insert(0, progressBarAnimation.Play(tip))
            .Insert(0, countingCounterAnimation.Play(before, target));
        var sequence = new Sequence().Insert(0, counter.Play(from, to)).Insert(0, flying.Play(added, after));
        sequences.RemoveAll(static one => !one.IsActive);
        sequences.Add(sequence);
        return sequence;
    }

    // ---- position of the bar's tip ----

    float GetFill(int progress) => Math.Clamp(GetProgressPosition(progress), 0, progressBarEmpty.Width);

    float GetPosition(int step) => step < 0 || step >= steps.Count ? 0 : steps[step].Layout.Rectangle.AnchoredPosition.X + StepCenterOffset;

    /// The centre of a step that is reached exactly, otherwise a point between the edges of the two neighbouring steps.
    float GetProgressPosition(int progress)
    {
        if (track is not { RewardTrackData: var data } || steps.Count == 0) return 0;
        int reached = FindLastReachedStep(progress), next = reached + 1;
        if (next >= steps.Count) return GetPosition(steps.Count - 1);
        bool isExact = data.Required.Contains(progress);
        float from = GetPosition(reached) + (isExact || reached < 0 ? 0 : GetInset(reached, progress, isBig: false));
        float to = GetPosition(next) - (isExact ? 0 : GetInset(next, progress, isBig: true));
        return float.Lerp(from, to, data.GetPercentToNext(progress)) - BarStartOffset;
    }

    int FindLastReachedStep(int progress)
    {
        for (int i = steps.Count - 1; i >= 0; i--) if (steps[i].Step.Requirement <= progress) return i;
        return -1;
    }

    /// Half the width of the step, which is shown large or small.
    float GetInset(int step, int progress, bool isBig) =>
        steps[step].Layout is CoopRewardTrackStep one ? (one.IsClaimable(progress) != isBig ? one.BigStepWidth : one.SmallStepWidth) / 2 : 0;
}
