using System.Collections;

namespace Hollyrest;

// Growth of the vine, scrolling, automatic claims and the tutorial.
public partial class SeasonPassPopup
{
    internal const string TutorialDoneFlag = "NUFSeasonPass", TutorialShownFlag = SaveKeys.NUFFlags.SeasonPassNUFTutorialPopupShown;
    const string Seen = "SeasonPasses", HasClaimed = SaveKeys.NUFFlags.ClaimedSeasonPassReward;

    /// Minimum distance of the progress marker from the top, in canvas units. Above that, the beam would hide its number.
    const float MinMarkerTop = 96;

    const double GrowSeconds = 0.9, PauseBetweenClaims = 1;

    Sequence? growing;

    public override void Open()
    {
        AutoScroll();
        TryShowFirstClaimable();
        TryShowTutorial();
    }

    // ---- the vine ----

    /// Grows the vine from the progress that the player has seen last.
    void GrowTo(int progress)
    {
        string key = $"{seasonPass!.Id}";
        int seen = Math.Min(progress, LocalStorage.GetFlag(Seen, key, 0));
        if (seen == progress)
        {
            if (growing is not { IsPlaying: true }) SetVineLength(GetProgressPosition(progress));
            return;
        }
        LocalStorage.SaveFlag(Seen, key, progress);
        float from = GetProgressPosition(seen), to = GetProgressPosition(progress);
        SetVineLength(from);
        TweenUtils.SafeKill(growing);
        growing = new Sequence().AppendWait(0.3).Append(Tweens.Run(from, to, GrowSeconds, SetVineLength).Ease(Ease.OutCubic));
    }

    void SetVineLength(float length)
    {
        progressBar.FillAmount = length / progressBar.Rectangle.Height;
        progressMarker.AnchoredPosition = progressMarker.AnchoredPosition with { Y = -MathF.Max(length, MinMarkerTop) };
        foreach (var one in rows) one.SetFlower(one.Top + Hook <= length + 1);
    }

    // ---- scrolling ----

    void AutoScroll()
    {
        scrollRect.SetToTop();
        if (seasonPass is null) return;
        if (seasonPass.IsCompleted) scrollRect.ScrollToBottom();
        else if (FindNextClaimable() is { } next) ScrollTo(next);
        else scrollRect.Goto(GetProgressPosition(seasonPass.Progress) - scrollRect.Viewport.Height / 2);
    }

    public void ScrollToClaimable() => ScrollToNext();

    /// Returns the scroll animation; null if there is nothing to claim.
    Sequence? ScrollToNext()
    {
        if (seasonPass is not { IsCompleted: true }) return ScrollTo(FindNextClaimable());
        scrollRect.ScrollToBottom();
        return null;
    }

    public void ScrollToClaimable(int track) => ScrollTo(rows.Find(one => one.TrackIndex == track && one.IsClaimable));

    Sequence? ScrollTo(SeasonPassRewardLayout? step) =>
        step is null ? null : scrollRect.Goto(step.Top + step.Rectangle.Height / 2 - scrollRect.Viewport.Height / 2);

    SeasonPassRewardLayout? FindNextClaimable() => rows.Find(static one => one is { IsClaimable: true, IsLocked: false });

    // ---- buying and claiming ----

    void OnSeasonPassPurchased()
    {
        Refresh();
        ScrollToNext()?.Then(TryShowFirstClaimable);
    }

    /// Counts only diamonds that the server has granted, and stops at the first failed claim.
    public async Task ClaimAllClaimableRewards(long missingAmount)
    {
        for (long claimed = 0; claimed < missingAmount && FindNextClaimable() is { } next;)
        {
            if (ScrollTo(next) is { } scrolling) await Wait.While(() => scrolling.IsPlaying && this.Exists() && IsActiveAndEnabled);
            if (!this.Exists() || !IsActiveAndEnabled) return;
            var reward = next.Reward;
            if (!await next.TryClaimReward()) break;
            if (reward.IsDiamonds()) claimed += reward.c;
            await Wait.RealSeconds(PauseBetweenClaims);
            // A claimed box of seed packs opens above this popup, and has to be closed first.
            await Wait.While(() => this.Exists() && IsActiveAndEnabled && CanvasManager.Instance?.TopPopup is { } top && top != Object);
        }
        await Wait.While(static () => EffectsLayerController.Controller is { IsAnimating: true });
    }

    // ---- tutorial ----

    void TryShowTutorial()
    {
        if (NUFManager.IsNUFFlowActive) return;
        if (NUFManager.GetFlag(HasClaimed, false))
        {
            NUFManager.SaveFlag(HasClaimed, false);
            NUFManager.SaveFlag(TutorialShownFlag, true);
        }
        if (NUFManager.GetFlag(TutorialShownFlag, false)) return;
        NUFManager.SaveFlag(TutorialShownFlag, true);
        CanvasManager.Instance?.OpenPopup<SeasonPassTutorialPopup>(seasonPass);
    }

    /// Starts the tutorial step that points to the first claimable reward.
    void TryShowFirstClaimable()
    {
        if (seasonPass is { IsClaimable: true } && !NUFManager.GetFlag(TutorialDoneFlag, false) && NUFManager.GetFlag(TutorialShownFlag, false)) Run(Tell());

        IEnumerator Tell()
        {
            yield return null;
            yield return Wait.While(() => IsAnimating);
            EventManager.Invoke(NUFEvent.SeasonPassFirstClaimable);
        }
    }
}
