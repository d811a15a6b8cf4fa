namespace Hollyrest;

// Triggers for events of the game. Flow files name them by their classes.

// ---- the player ----

public sealed class NUFTrigger_DailyRewardNotification() : NUFTriggerOn(NUFEvent.DailyRewardNotification);
public sealed class NUFTrigger_ExperienceClaimed() : NUFTriggerOn(NUFEvent.ExperienceClaimed);
public sealed class NUFTrigger_OnLevelUp() : NUFTriggerOn(NUFEvent.OnLevelUp);
public sealed class NUFTrigger_TitlePressed() : NUFTriggerOn(NUFEvent.OnTitlePressed);
public sealed class NUFTrigger_OptInRejected() : NUFTriggerOn(NUFEvent.OptInNotificationRejected);
public sealed class NUFTrigger_ClaimedInboxReward() : NUFTriggerOn(NUFEvent.ClaimedInboxReward);
public sealed class NUFTrigger_UnclaimedAchievements() : NUFTriggerOn(NUFEvent.UnclaimedAchievements);
public sealed class NUFTrigger_SeasonPassPopup() : NUFTriggerOn(NUFEvent.SeasonPassFirstClaimable);
public sealed class NUFTrigger_OnGiftingWheelEntered() : NUFTriggerOn(NUFEvent.OnGiftingWheelEntered);

// ---- challenges and votes ----

public sealed class NUFTrigger_ChallengeFeedUpdated() : NUFTriggerOn(NUFEvent.ChallengeFeedUpdated);
public sealed class NUFTrigger_ChallengeLayoutExpanded() : NUFTriggerOn(NUFEvent.ChallengeLayoutExpanded);
public sealed class NUFTrigger_ChallengeEnterPressed() : NUFTriggerOn(NUFEvent.ChallengeEnterPressed);
public sealed class NUFTrigger_ChallengeFinished() : NUFTriggerOn(NUFEvent.ChallengeCompleted);
public sealed class NUFTrigger_MissingOptionalLoss() : NUFTriggerOn(NUFEvent.MissingOptionalLoss);
public sealed class NUFTrigger_SeriesIntro() : NUFTriggerOn(NUFEvent.SeriesIntro);
public sealed class NUFTrigger_VotingOpened() : NUFTriggerOn(NUFEvent.VotingOpened);
public sealed class NUFTrigger_VotingRoundComplete() : NUFTriggerOn(NUFEvent.VotingRoundComplete);
public sealed class NUFTrigger_OnVotingExited() : NUFTriggerOn(NUFEvent.OnVotingExited);

// ---- designing ----

public sealed class NUFTrigger_DesignScreenLoaded() : NUFTriggerOn(NUFEvent.DesignScreenOpened);
public sealed class NUFTrigger_SpawnerSelected() : NUFTriggerOn(NUFEvent.SpawnerSelected);
public sealed class NUFTrigger_RequirementSpawnerSelected() : NUFTriggerOn(NUFEvent.RequirementSpawnerSelected);
public sealed class NUFTrigger_FilterSelected() : NUFTriggerOn(NUFEvent.ChallengeFiltered);
public sealed class NUFTrigger_OnItemsUpdated() : NUFTriggerOn(NUFEvent.OnItemsUpdated);
public sealed class NUFTrigger_ItemSelected() : NUFTriggerOn(NUFEvent.ItemSelected);
public sealed class NUFTrigger_ItemPurchased() : NUFTriggerOn(NUFEvent.ItemPurchased);
public sealed class NUFTrigger_NUFItemSetTrigger() : NUFTriggerOn(NUFEvent.OnItemSetSelected);
public sealed class NUFTrigger_IgnoredRequirementsFilled() : NUFTriggerOn(NUFEvent.IgnoredRequirementsFilled);

// ---- navigation ----

public sealed class NUFTrigger_OnScreenChanged() : NUFTriggerOn(NUFEvent.OnScreenChanged);
public sealed class NUFTrigger_PopupOpened() : NUFTriggerOn(NUFEvent.PopupOpened);
public sealed class NUFTrigger_OnPanelClosed() : NUFTriggerOn(NUFEvent.OnPanelClosed);
public sealed class NUFTrigger_StoreFinishedOpenAnimation() : NUFTriggerOn(NUFEvent.StoreFinishedOpenAnimation);
public sealed class NUFTrigger_MyNurseryOpened() : NUFTriggerOn(NUFEvent.MyNurseryOpened);
public sealed class NUFTrigger_NurtureGrowPopup() : NUFTriggerOn(NUFEvent.OnNurtureGrowPopupOpened);

/// Fires when a footer tab is tapped. The tap that opened a flow's screen is reported after the flow has started, so an early exit ignores events of that
/// frame.
public sealed class NUFTrigger_OnFooterPressed : NUFTrigger
{
    NUFFlow? flow;
    long begun;

    protected override void Listen(NUFFlow flow)
    {
        (this.flow, begun) = (flow, Loop.Frame);
        EventManager.AddListener(NUFEvent.OnFooterPressed, Hear);
    }

    protected override void StopListening(NUFFlow flow) => EventManager.RemoveListener(NUFEvent.OnFooterPressed, Hear);

    void Hear()
    {
        if (!IsEarlyExitTrigger || Loop.Frame != begun) GetRegisterAction(flow!)();
    }
}

/// Fires for back buttons on the screen and for the back key.
public sealed class NUFTrigger_BackPressed() : NUFTriggerOn(NUFEvent.BackPressed)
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
public sealed class NUFTrigger_NurtureSecondaryOkTapped() : NUFTriggerOn(NUFEvent.NurtureSecondaryNufOkTapped)
{
    public override void UnregisterTrigger(NUFFlow flow)
    {
        CanvasManager.Instance?.FindUITarget("nurtureRegionWithSeedPack", showError: true)?.Object.Above<ScrollView>()?.Enabled = true;
        base.UnregisterTrigger(flow);
    }
}

// ---- parallel flows ----

public abstract class NUFTriggerParallelOn(NUFEvent awaited) : NUFTriggerOn(awaited)
{
    public override bool IsParallelTrigger => true;
}

public sealed class NUFTriggerParallel_ChallengeFeedUpdated() : NUFTriggerParallelOn(NUFEvent.ChallengeFeedUpdated);
public sealed class NUFTriggerParallel_FirstPreview() : NUFTriggerParallelOn(NUFEvent.PlacedPreviewItem);
public sealed class NUFTriggerParallel_MaxPreviews() : NUFTriggerParallelOn(NUFEvent.MaxPreviewsReached);
public sealed class NUFTriggerParallel_FirstTitle() : NUFTriggerParallelOn(NUFEvent.ProfileTitleShown);
public sealed class NUFTriggerParallel_VotingOpened() : NUFTriggerParallelOn(NUFEvent.VotingOpened);
public sealed class NUFTriggerParallel_IgnoredRequirements() : NUFTriggerParallelOn(NUFEvent.IgnoredRequirements);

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
