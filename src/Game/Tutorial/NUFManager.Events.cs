namespace Hollyrest;

// Handles events of the game: raises the tutorial's own events, sets flags and reports to analytics.
public partial class NUFManager
{
    /// Indices of the slots that the player has filled in the first garden.
    readonly List<int> nuf1CompletedSpawners = [];

    int spawnerFilledIndex = 1;
    bool isTrackingChallenge, isTrackingSpawners, recordedFinishActive;

    /// Whether the open garden has been submitted. Leaving it earlier interrupts the active flow; afterwards, the flow continues on the next screen.
    bool isSubmitted;

    /// The current screen, without the messages and garden pages that only cover it.
    SceneObject? stage;
    bool isCovered;

    static int Entered => ChallengeUtils.EnteredCount;

    void ListenToGameEvents()
    {
        this.Listen(DesignEvent.OnChallengeCompleted, OnChallengeCompleted);
        this.Listen(StoreEvent.OnBundlePurchased, OnBundlePurchased);
        this.Listen(GameEvent.OnClaimedDaily, static () => EventManager.Invoke(NUFEvent.DailyRewardNotification));
        this.Listen(EngineEvent.OnPopupClosed, OnPopupClosed);
        this.Listen(EngineEvent.OnPopupOpened, static () => EventManager.Invoke(NUFEvent.PopupOpened));
        this.Listen(EngineEvent.OnScreenChanged, OnScreenChanged);
        this.Listen(SceneEvent.OnItemLoaded, static () => { if (IsNUFFlowActive) GlobalData.DesignData?.SceneData?.AllSpawnersFilled(); });
        this.Listen(NUFEvent.ChallengeFeedUpdated, OnChallengeFeedUpdated);
        this.Listen(NUFEvent.DesignScreenOpened, OnDesignScreenOpened);
        this.Listen(UIEvent.OnDesignScreenClosed, () =>
        {
            if (isSubmitted) ResetProfileSwitches();
            else InterruptActiveFlow();
        });
        this.Listen(NUFEvent.OptionalSpawnerFilled, () => { if (isTrackingSpawners) Tell("fill_optional_spawner", isOptional: true); });
        this.Listen(NUFEvent.ItemSpawned, OnItemSpawned);
        this.Listen(NUFEvent.SpawnerSelected, CheckNUF1SpawnerSelected);
        this.Listen(NUFEvent.AllRequiredFilled, CheckRequirementsMissing);
        this.Listen(NUFEvent.FinishButtonActive, OnFinishButtonActive);
        this.Listen(NUFEvent.ChallengeCompleted, () =>
        {
            isSubmitted = true;
            if (isTrackingChallenge) Tell("finish_button_tap");
            isTrackingChallenge = isTrackingSpawners = false;
        });
        Once(NUFEvent.ItemPurchased, SaveKeys.NUFFlags.FirstItemPurchased, static () => ReportOptionalStep("first_purchase"));
        Once(NUFEvent.VoteCasted, SaveKeys.NUFFlags.HasVotedOnce, static () => ReportOptionalStep("voted_once"));
        Once(NUFEvent.RequirementTooltipShown, SaveKeys.NUFFlags.RequirementTooltip, static () => Tell("requirements_tooltip", "nuf4"));
        Once(NUFEvent.RequirementComplete, SaveKeys.NUFFlags.FirstRequirementPlaced, static () => Tell("requirement_complete", "nuf4"));
        Once(NUFEvent.OnAchievementClaimed, SaveKeys.NUFFlags.HasClaimedAchievement);
        this.Listen(NUFEvent.SearchBarFocused, () => { if (!disableSelfFilterFlagLogic) SaveFlag(SaveKeys.NUFFlags.HasSelfFiltered, true); });
        this.Listen(NUFEvent.VotingRoundFinished, static () => ReportOptionalStep("finished_round"));
        this.Listen(UIEvent.OnNUFTooltip, static shown => { if (shown is null or string) Tell(shown as string, StepName); });
        this.Listen(NUFEvent.OptInNotificationAccepted, static () => ReportOptionalStep("be_notified_daily_gift_popup_accept", StepName));
        this.Listen(NUFEvent.OptInNotificationRejected, static () => ReportOptionalStep("be_notified_daily_gift_popup_decline", StepName));
        this.Listen(NUFEvent.OnTOSShown, static () => Tell("tos_shown", "nuf0"));
        this.Listen(NUFEvent.OnTOSAccepted, static () => Tell("tos_pressed_continue", "nuf0"));
        this.Listen(NUFEvent.OnGiftSectionFirstTap, static () => ReportGiftStep("gift_menu_tap", isFirst: true));
        this.Listen(NUFEvent.OnNUFGiftClaim, static () => ReportGiftStep("gift_claim"));
        this.Listen(NUFEvent.OnNUFWheelActivated, static () => ReportGiftStep("wheel_activated"));
        this.Listen(NUFEvent.OnNUFWheelSpin, static () => ReportGiftStep("wheel_spin"));
        this.Listen(NUFEvent.OnNUFWheelClaim, static () => ReportGiftStep("wheel_prize_claim", isLast: true));
        Loop.PauseChanged += OnPause;
        Loop.Quitting += OnQuit;
    }

    void StopListening()
    {
        Loop.PauseChanged -= OnPause;
        Loop.Quitting -= OnQuit;
    }

    /// Handles only the first occurrence of an event, which the flag records.
    void Once(NUFEvent happened, string flag, Action? first = null) => this.Listen(happened, () =>
    {
        if (GetFlag(flag, false)) return;
        SaveFlag(flag, true);
        first?.Invoke();
    });

    void OnPause(bool paused)
    {
        if (paused) OnExitNuf();
    }

    void OnQuit()
    {
        if (!Loop.IsPaused) OnExitNuf();
    }

    static void OnExitNuf()
    {
        if (!NUFComplete) ReportOptionalStep("exit_nuf");
    }

    /// Starts flows without triggers of their own, if their conditions hold.
    void OnChallengeFeedUpdated()
    {
        foreach (var flow in nufflows.Values.Where(static flow => !flow.IsTriggered).ToArray()) flow.OnFlowTriggered();
    }

    void OnChallengeCompleted(object? completed)
    {
        if (!SafeSet.CheckType(completed, out ChallengeData? challenge)) return;
        if (Entered == 9) EventManager.Invoke(AnalyticsEvent.ChallengeLogCountCompleted, true);
        if (!NUFComplete && ChallengeProgression is { } progression)
        {
            progression.Save(challenge!.Id);
            if (progression.IsNUFChallenge(challenge.Id)) CheckNUFChallengeCompletion();
        }
        _ = Engine.Get<MailManager>()?.GetCount();
    }

    static void OnBundlePurchased(object? bought)
    {
        if (bought is not StoreItemData item) return;
        if (item.Name == "Welcome Furniture") SaveFlag(SaveKeys.NUFFlags.ClaimedWelcomeBundle, true);
        if (item.Id != "Daily_Reward" && item.Name != "Daily Reward") return;
        SaveFlag(SaveKeys.NUFFlags.ClaimedDailyReward, true);
        EventManager.Invoke(NUFEvent.DailyRewardNotification);
    }

    static void OnPopupClosed(object? popup) => EventManager.Invoke((popup as SceneObject)?.Name switch
    {
        "RewardsPopup" => NUFEvent.RewardPopupClosed,
        "IncentiveRewardsPopup" => NUFEvent.IncentiveRewardsPopupClosed,
        _ => NUFEvent.PopupClosed,
    });

    void OnScreenChanged(object? screen)
    {
        // A highlight from the previous screen would leave this one dark.
        NUFHighlight.ClearLayer();
        var (shown, last, wasCovered) = (screen as SceneObject, stage, isCovered);
        stage = CanvasManager.Instance?.Place;
        isCovered = shown is not null && shown != stage;
        if ((isCovered || wasCovered) && stage is not null && stage == last) return;
        EventManager.Invoke(NUFEvent.OnScreenChanged);
        if (shown?.Name is not ("VotePreScreen" or "VoteScreen")) EventManager.Invoke(NUFEvent.OnVotingExited);
    }

    // ---- in a garden ----

    public void ActivateChallengeTracker() => (isTrackingChallenge, recordedFinishActive) = (true, false);

    public void ActivateSpawnerTracker()
    {
        ActivateChallengeTracker();
        (isTrackingSpawners, spawnerFilledIndex) = (true, 1);
    }

    void OnDesignScreenOpened()
    {
        isSubmitted = false;
        if (Entered >= 3) ChallengeProgression?.ToggleOffRailsItemCollections(InNUFChallenge, GlobalData.DesignData?.ChallengeData.Id ?? -1);
        if (Entered is >= 1 and <= 8) analyticsData.StepName = StepName;
        if (Entered is >= 3 and <= 8)
        {
            ActivateChallengeTracker();
            EventManager.Invoke(NUFEvent.RequirementTooltipShown);
        }
        else if (Entered is 1 or 2) ActivateSpawnerTracker();
        if (isTrackingChallenge && !recordedFinishActive) Tell("challenge_enter");
    }

    void OnItemSpawned()
    {
        if (isTrackingSpawners) Tell($"fill_spawner{spawnerFilledIndex++}");
        if (InNUFChallenge && Entered > 2) EventManager.Invoke(NUFEvent.RequirementComplete);
        CheckNUF1ItemSpawned();
    }

    void OnFinishButtonActive()
    {
        if (!isTrackingChallenge || recordedFinishActive) return;
        Tell("finish_button_active");
        recordedFinishActive = true;
    }

    void CheckNUF1ItemSpawned()
    {
        if (Entered > 0 || GlobalData.DesignData is not { SelectedSpawner: not null, SpawnerIndex: var filled }
            || nuf1CompletedSpawners.Contains(filled)) return;
        nuf1CompletedSpawners.Add(filled);
        if (nuf1CompletedSpawners.Count <= 3) EventManager.Invoke(NUFEvent.NUF1FirstItemSpawned + nuf1CompletedSpawners.Count - 1);
    }

    void CheckNUF1SpawnerSelected()
    {
        if (Entered > 0 || GlobalData.DesignData is not { SelectedSpawner: not null, SpawnerIndex: var selected }
            || nuf1CompletedSpawners.Contains(selected)) return;
        if (nuf1CompletedSpawners.Count is 1 or 2) EventManager.Invoke(NUFEvent.NUF1SecondSpawnerSelected + nuf1CompletedSpawners.Count - 1);
    }

    /// All required slots are filled, but the garden may still break a rule of the challenge.
    void CheckRequirementsMissing()
    {
        if (GlobalData.DesignData is not { SceneData: not null, EntryData: not null } design) return;
        SubmitFailedRuleIndex =
            RuleUtils.GetRules(design.ChallengeData).FindIndex(rule => !RuleUtils.Evaluate(rule, design.EntryData, out _, checkPreviews: true));
        bool isSelecting = design.SelectedSpawner is not null;
        if (SubmitFailedRuleIndex >= 0)
        {
            if (isSelecting) EventManager.Invoke(NUFEvent.IgnoredRequirements);
            EventManager.Invoke(DesignEvent.OnFinishUnmetRequirements, SubmitFailedRuleIndex);
        }
        else if (isSelecting) EventManager.Invoke(NUFEvent.IgnoredRequirementsFilled);
    }
}
