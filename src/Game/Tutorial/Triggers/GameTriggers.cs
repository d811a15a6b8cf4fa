namespace Hollyrest;

// Triggers for events of the game. Flow files name them by their classes.

// ---- the player ----

public sealed class NUFTrigger_DailyRewardNotification() : NUFEventTrigger(NUFEvent.DailyRewardNotification);
public sealed class NUFTrigger_ExperienceClaimed() : NUFEventTrigger(NUFEvent.ExperienceClaimed);
public sealed class NUFTrigger_OnLevelUp() : NUFEventTrigger(NUFEvent.OnLevelUp);
public sealed class NUFTrigger_TitlePressed() : NUFEventTrigger(NUFEvent.OnTitlePressed);
public sealed class NUFTrigger_OptInRejected() : NUFEventTrigger(NUFEvent.OptInNotificationRejected);
public sealed class NUFTrigger_ClaimedInboxReward() : NUFEventTrigger(NUFEvent.ClaimedInboxReward);
public sealed class NUFTrigger_UnclaimedAchievements() : NUFEventTrigger(NUFEvent.UnclaimedAchievements);
public sealed class NUFTrigger_SeasonPassPopup() : NUFEventTrigger(NUFEvent.SeasonPassFirstClaimable);
public sealed class NUFTrigger_OnGiftingWheelEntered() : NUFEventTrigger(NUFEvent.OnGiftingWheelEntered);

// ---- challenges and votes ----

public sealed class NUFTrigger_ChallengeFeedUpdated() : NUFEventTrigger(NUFEvent.ChallengeFeedUpdated);
public sealed class NUFTrigger_ChallengeLayoutExpanded() : NUFEventTrigger(NUFEvent.ChallengeLayoutExpanded);
public sealed class NUFTrigger_ChallengeEnterPressed() : NUFEventTrigger(NUFEvent.ChallengeEnterPressed);
public sealed class NUFTrigger_ChallengeFinished() : NUFEventTrigger(NUFEvent.ChallengeCompleted);
public sealed class NUFTrigger_MissingOptionalLoss() : NUFEventTrigger(NUFEvent.MissingOptionalLoss);
public sealed class NUFTrigger_SeriesIntro() : NUFEventTrigger(NUFEvent.SeriesIntro);
public sealed class NUFTrigger_VotingOpened() : NUFEventTrigger(NUFEvent.VotingOpened);
public sealed class NUFTrigger_VotingRoundComplete() : NUFEventTrigger(NUFEvent.VotingRoundComplete);
public sealed class NUFTrigger_OnVotingExited() : NUFEventTrigger(NUFEvent.OnVotingExited);

// ---- designing ----

public sealed class NUFTrigger_DesignScreenLoaded() : NUFEventTrigger(NUFEvent.DesignScreenOpened);
public sealed class NUFTrigger_SpawnerSelected() : NUFEventTrigger(NUFEvent.SpawnerSelected);
public sealed class NUFTrigger_RequirementSpawnerSelected() : NUFEventTrigger(NUFEvent.RequirementSpawnerSelected);
public sealed class NUFTrigger_FilterSelected() : NUFEventTrigger(NUFEvent.ChallengeFiltered);
public sealed class NUFTrigger_OnItemsUpdated() : NUFEventTrigger(NUFEvent.OnItemsUpdated);
public sealed class NUFTrigger_ItemSelected() : NUFEventTrigger(NUFEvent.ItemSelected);
public sealed class NUFTrigger_ItemPurchased() : NUFEventTrigger(NUFEvent.ItemPurchased);
public sealed class NUFTrigger_NUFItemSetTrigger() : NUFEventTrigger(NUFEvent.OnItemSetSelected);
public sealed class NUFTrigger_IgnoredRequirementsFilled() : NUFEventTrigger(NUFEvent.IgnoredRequirementsFilled);

// ---- navigation ----

public sealed class NUFTrigger_OnScreenChanged() : NUFEventTrigger(NUFEvent.OnScreenChanged);
public sealed class NUFTrigger_PopupOpened() : NUFEventTrigger(NUFEvent.PopupOpened);
public sealed class NUFTrigger_OnPanelClosed() : NUFEventTrigger(NUFEvent.OnPanelClosed);
public sealed class NUFTrigger_StoreFinishedOpenAnimation() : NUFEventTrigger(NUFEvent.StoreFinishedOpenAnimation);
public sealed class NUFTrigger_MyNurseryOpened() : NUFEventTrigger(NUFEvent.MyNurseryOpened);
public sealed class NUFTrigger_NurtureGrowPopup() : NUFEventTrigger(NUFEvent.OnNurtureGrowPopupOpened);

/// Fires when a footer tab is tapped. The tap that opened a flow's screen is reported after the flow has started, so an early exit ignores events of that
/// frame.
public sealed class NUFTrigger_OnFooterPressed : NUFTrigger
{
    NUFFlow? flow;
    long registeredFrame;

    protected override void Listen(NUFFlow flow)
    {
        (this.flow, registeredFrame) = (flow, Loop.Frame);
        EventManager.AddListener(NUFEvent.OnFooterPressed, OnFooterPressed);
    }

    protected override void StopListening(NUFFlow flow) => EventManager.RemoveListener(NUFEvent.OnFooterPressed, OnFooterPressed);

    void OnFooterPressed()
    {
        if (!IsEarlyExitTrigger || Loop.Frame != registeredFrame) GetRegisterAction(flow!)();
    }
}

/// Fires for back buttons on the screen and for the back key.
public sealed class NUFTrigger_BackPressed() : NUFEventTrigger(NUFEvent.BackPressed)
{
    protected override void Listen(NUFFlow flow)
    {
        base.Listen(flow);
        EventManager.AddListener(InputEvent.OnBackPressed, GetRegisterAction(flow));
    }

    protected override void StopListening(NUFFlow flow)
    {
        base.StopListening(flow);
        EventManager.RemoveListener(InputEvent.OnBackPressed, GetRegisterAction(flow));
    }
}

/// The flow may have disabled scrolling in the nursery, so this enables it again.
public sealed class NUFTrigger_NurtureSecondaryOkTapped() : NUFEventTrigger(NUFEvent.NurtureSecondaryNufOkTapped)
{
    public override void UnregisterTrigger(NUFFlow flow)
    {
        CanvasManager.Instance?.FindUITarget("nurtureRegionWithSeedPack", showError: true)?.Object.Above<ScrollView>()?.Enabled = true;
        base.UnregisterTrigger(flow);
    }
}

// ---- parallel flows ----

public abstract class NUFParallelEventTrigger(NUFEvent awaited) : NUFEventTrigger(awaited)
{
    public override bool IsParallelTrigger => true;
}

public sealed class NUFTriggerParallel_ChallengeFeedUpdated() : NUFParallelEventTrigger(NUFEvent.ChallengeFeedUpdated);
public sealed class NUFTriggerParallel_FirstPreview() : NUFParallelEventTrigger(NUFEvent.PlacedPreviewItem);
public sealed class NUFTriggerParallel_MaxPreviews() : NUFParallelEventTrigger(NUFEvent.MaxPreviewsReached);
public sealed class NUFTriggerParallel_FirstTitle() : NUFParallelEventTrigger(NUFEvent.ProfileTitleShown);
public sealed class NUFTriggerParallel_VotingOpened() : NUFParallelEventTrigger(NUFEvent.VotingOpened);
public sealed class NUFTriggerParallel_IgnoredRequirements() : NUFParallelEventTrigger(NUFEvent.IgnoredRequirements);

// ---- without an event ----

/// Fires when the game has loaded. The first flow whose conditions hold takes over the first screen.
public sealed class NUFTrigger_GameLoaded : NUFTrigger
{
    protected override void Listen(NUFFlow flow) => NUFManager.RegisterFlowForOnGameLoaded(flow);
    protected override void StopListening(NUFFlow flow) => NUFManager.UnregisterFlowForOnGameLoaded(flow);
}

/// Never fires: the flow is started by another one, by its name.
public sealed class NUFTrigger_FromFlowOnly : NUFTrigger
{
    protected override void Listen(NUFFlow flow) { }
    protected override void StopListening(NUFFlow flow) { }
}
