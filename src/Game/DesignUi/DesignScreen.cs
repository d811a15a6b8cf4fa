using System.Collections;
using Kinloft.Client.Services;
using Kinloft.Common;
using Verrow.Common.Entry;
using Verrow.Common.Infrastructure;

namespace Hollyrest;

/// Screen on which the player designs a garden for a challenge: the garden with its slots, and a picker with the items for them.
public partial class DesignScreen : Panel
{
    /// Seconds before the end of the challenge at which the countdown appears.
    const long CountdownSeconds = 600;

    readonly DesignInstructions instructions = null!;
    readonly DesignView designView = null!;
    readonly DesignHeader header = null!;
    readonly DesignProgressIndicator designProgressIndicator = null!;
    readonly DesignRewardPanel rewardPanel = null!;
    readonly DesignWarningLayout warnings = null!;
    readonly Label timerPill = null!, missingLabel = null!;
    readonly SceneObject missing = null!;
    readonly Button finishButton = null!;
    readonly Box finishBackground = null!;
    readonly Label finishLabel = null!;
    Shadow leafShadow = null!;

    public readonly SelectionPanel SelectionPanel = null!;

    DesignData? design;
    List<RuleData> rules = [];

    bool isFilterPanelOpen, isSubmitting;

    bool IsSubmitted => rewardPanel.Object.ActiveSelf;

    /// 0 while there is no design.
    public int CurrentChallengeId => design?.ChallengeData.Id ?? 0;

    // These count previewed items, too, which aren't paid for yet.
    public bool ChallengeRequirementsMet => design is not null && RuleUtils.AreChallengeRequirementsMet(design, rules);
    public bool RequiredSpawnersFilled => design?.AllRequiredSpawnersFilled() == true;
    public bool AllRequirementsMet => ChallengeRequirementsMet && RequiredSpawnersFilled;

    static DesignManager? Manager => Engine.Get<DesignManager>();

    public override void OnCreate()
    {
        if (BuildSettings.IsDebugBuild) Add<DesignScreenDebug>();
        instructions.Finished = OnFinishPressed;
        leafShadow = finishBackground.Shadows[0];
        this.Listen(SceneEvent.OnItemLoaded, RefreshContextButtons, whileEnabled: true);
        // The refresh raises AllRequiredFilled again for a tutorial that starts with this visit, if the garden is already full.
        this.Listen(DesignEvent.OnPlayEntryAnimationCompleted, RefreshContextButtons, whileEnabled: true);
        this.Listen(GameEvent.OnInventoryChanged, SetDirty, whileEnabled: true);
        this.Listen(DesignEvent.OnChallengeCompleted, SetDirty, whileEnabled: true);
        this.Listen<UserChannelJoinedEvent>(joined => FetchEntries(), whileEnabled: true);
        // The XP may come from a garden that was submitted on another device.
        this.Listen<XpChangedEvent>(changed => FetchEntries(), whileEnabled: true);
        this.Listen(GameEvent.OnEntriesUpdated, LeaveSubmittedGarden, whileEnabled: true);
        this.Listen(DesignEvent.OnSpawnerFilterRemoved, DeselectSelectedSpawner, whileEnabled: true);
        this.Listen(DesignEvent.OnRequirementPressed, rule => SelectSlotForRule((RuleData)rule!), whileEnabled: true);
        this.Listen(UIEvent.DesignFilterPanelOpened, () => SetFilterPanelOpen(true), whileEnabled: true);
        this.Listen(UIEvent.DesignFilterPanelClosed, () => SetFilterPanelOpen(false), whileEnabled: true);
    }

    public override void OnEnable()
    {
        Popups.IsInDesignScreen = true;
        Run(WatchDeadline());
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Popups.IsInDesignScreen = false;
    }

    // ---- visits ----

    /// Takes the garden's template to create the icons, and then its design to place them.
    public override void Prepare(object? data)
    {
        if (data is SceneObject garden) designView.MakeIcons(garden.AllBelow<Spawner>(inactive: true).Count());
        else if (data is DesignData next) designView.PrepareIcons(next);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        // Returning from another screen, such as a profile, leaves the garden as it was.
        if (data is not null && ReferenceEquals(data, design)) return;
        design?.OnChanged -= SetDirty;
        if (!CheckData(data, ref design)) return;
        rules = RuleUtils.GetRules(design.ChallengeData);
        rewardPanel.Hide();
        ResizePanels();
        foreach (var part in (Layout[])[designView, instructions, SelectionPanel, header, rewardPanel]) part.SetData(design);
        SetCoveringPopup(null);
        foreach (var group in tools) group.Alpha = 1;
        timerPill.Object.Parent!.ActiveSelf = false;
        design.OnChanged += SetDirty;
        AnalyticsUtils.SetUIAnalyticsScreenID(Object);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (design is null) return;
        foreach (var part in (Layout[])[header, instructions, designView, SelectionPanel]) part.Refresh();
        RefreshContextButtons();
        Arrange();
    }

    public override void Open()
    {
        base.Open();
        designView.Open();
        FadeInGarden();
        DesignRewardPanel.PreloadImages();
        EventManager.Invoke(NUFEvent.DesignScreenOpened);
        EventManager.Invoke(UIEvent.OnDesignScreenOpened);
    }

    public override bool OnBackPressed()
    {
        EventManager.Invoke(AnalyticsEvent.OnChallengeExited);
        // Level-ups earned with the garden are shown even if the player leaves without claiming the rewards.
        Engine.Get<UserLevelManager>()?.CheckForLevelUp();
        return base.OnBackPressed();
    }

    public override void Close()
    {
        base.Close();
        EventManager.Invoke(AudioEvent.OnSceneExited);
        EventManager.Invoke(SceneEvent.OnSceneExited, design?.SceneData);
        EventManager.Invoke(UIEvent.OnDesignScreenClosed);
        SelectionPanel.SearchBar.ClearFilters();
        Manager?.DestroyScene();
    }

    public override void Clear()
    {
        base.Clear();
        design?.OnChanged -= SetDirty;
        foreach (var part in (Layout[])[instructions, designView, SelectionPanel]) part.Clear();
        design = null;
    }

    // ---- requirements ----

    void SetFilterPanelOpen(bool open)
    {
        isFilterPanelOpen = open;
        RefreshContextButtons();
    }

    void RefreshContextButtons()
    {
        if (design is null) return;
        RefreshFinishButton();
        designProgressIndicator.Object.ActiveSelf = rules.Count > 0;
        RuleUtils.Evaluate(rules, design.EntryData, out int met, checkPreviews: true);
        designProgressIndicator.AllSpawnersFilled = RequiredSpawnersFilled;
        designProgressIndicator.SetData(new DesignProgressIndicator.Criteria(rules, met));
        instructions.RefreshFinishButton();
        missing.ActiveSelf = design.EmptyRequiredSlotCount > 0 && rules.Count > 0;
        missingLabel.Text = $"{design.EmptyRequiredSlotCount}";
    }

    /// Shows the finish button unless the filter panel is open. Without rules it is there from the start, but grey until all required slots are filled;
    /// otherwise it appears once all requirements are met.
    void RefreshFinishButton()
    {
        bool isFilled = RequiredSpawnersFilled;
        finishButton.Object.ActiveSelf = (rules.Count == 0 || isFilled && ChallengeRequirementsMet) && !isFilterPanelOpen;
        if (finishButton.Object.ActiveSelf && isFilled) EventManager.Invoke(NUFEvent.FinishButtonActive);
        finishBackground.Color = Styles.Get<Color>(isFilled ? "white" : "grey");
        finishLabel.Color = Styles.Get<Color>(isFilled ? "white" : "off");
        finishBackground.Gradient = isFilled ? Styles.Get<Gradient>("loudLeaf") : null;
        finishBackground.Shadows = [(isFilled ? leafShadow : leafShadow with { Color = finishBackground.Color with { A = leafShadow.Color.A } })];
    }

    /// Filters the picker by the rule, and selects the slot that can best meet it.
    void SelectSlotForRule(RuleData rule)
    {
        if (design is null) return;
        var search = SelectionPanel.SearchBar;
        search.ActiveFilters.RemoveAll(static filter => filter.Type != FilterType.Spawner);
        foreach (var filter in RuleUtils.ToSearchFilters(rule, removeCategory: true)) search.AddFilter(filter);
        search.Refresh();
        search.OnChanged?.Invoke();
        if (RuleUtils.GetSpawnerForRule(rule, design) is not { } spawner) return;
        designView.Icons.Get(spawner.SpawnerIndex)?.OnPressed(userInput: false);
        Manager?.SelectSpawner(spawner, doubleTap: false, logUndo: true);
        SetDirty();
    }

    public void DeselectSelectedSpawner()
    {
        design?.SelectedSpawner = null;
        Refresh();
    }

    // ---- submission ----

    public void OnFinishPressed()
    {
        if (!NUFManager.IsFreeItemsEnabled) OnProgressIndicatorPressed();
        else if (AllRequirementsMet) Submit();
        else EventManager.Invoke(DesignEvent.OnShowHint, Loc.Get("Design_FillFirst"));
    }

    public void OnProgressIndicatorPressed() => CanvasManager.Instance?.QueuePopup<SubmissionPopup>(this);

    /// Submits the garden without the submission popup, while the tutorial makes all items free.
    async void Submit()
    {
        if (isSubmitting || Manager is not { } manager || design is not { } handedIn) return;
        isSubmitting = true;
        try
        {
            long experience = manager.GetExperienceBefore(handedIn);
            var response = await manager.SubmitGarden();
            if (!manager.IsSessionActive) return;
            if (response.IsSuccess) ShowOutcome(response, experience, handedIn);
            else EntryErrorUtils.HandleFailure(response, manager.IsLoaded(handedIn.ChallengeData) ? OnClosePressed : null);
        }
        catch (Exception exception) { Log.LogException(exception); }
        finally { isSubmitting = false; }
    }

    public static long Experience => GlobalData.UserData?.Profile?.PlayerXpState?.Xp ?? 0;

    /// Shows the rewards of a submitted garden, unless the player has left it meanwhile. oldExperience is the player's XP before the submission.
    public void ShowOutcome(Response<SubmitEntryResponse> response, long oldExperience, DesignData handedIn)
    {
        // A success without data leaves open whether the entry was accepted. DesignManager raises the event later, once a sync has confirmed it.
        if (response.Data is not null) EventManager.Invoke(DesignEvent.OnChallengeCompleted, handedIn.ChallengeData);
        // Compares the challenges, not the designs: the player may have left the garden and opened it again.
        if (design?.ChallengeData == handedIn.ChallengeData) OnDesignSubmitted(response.Data, oldExperience);
        else
        {
            // Another garden that is open has to drop the items that the submission has used up.
            EventManager.Invoke(GameEvent.OnInventoryChanged, GlobalData.UserData?.Inventory);
            EventManager.Invoke(GameEvent.SyncWithInventory);
        }
        if (response.Data is { AlreadySubmitted: false } data)
            EventManager.Invoke(AnalyticsEvent.OnChallengeSubmitted, (handedIn, (data.PlayerLevelStatus?.Xp ?? 0) - oldExperience));
    }

    /// Shows the reward panel even without response data, since its buttons are the way back to the feed.
    void OnDesignSubmitted(SubmitEntryResponse? data, long oldExperience)
    {
        if (data is null) Log.LogError("OnDesignSubmitted - Submit Failed");
        designView.ShowIcons(false);
        rewardPanel.SetResponseRewards(data ?? new(), oldExperience);
        rewardPanel.SetDesignImage(Window.IsShown ? GlobalData.RenderManager?.GetCapture() : null);
        rewardPanel.Show();
        ShowSubmitted();
        designView.InteractionBlocker.Enable(true);
        EventManager.Invoke(NUFEvent.ChallengeCompleted);
        EventManager.Invoke(DesignEvent.OnDesignSubmitted);
    }

    /// Fetches the player's entries, in case the garden was submitted on another device. Skipped while a submission from here awaits its response.
    void FetchEntries()
    {
        if (Manager is { HasUnconfirmedSubmissions: false }) _ = Engine.Get<UserManager>()?.FetchMyChallenges();
    }

    /// Leaves a garden that was submitted on another device: it can't be submitted again, and the player would pay once more for the items that it has used up.
    void LeaveSubmittedGarden(object? found)
    {
        if (found is not List<int> entered || !entered.Contains(CurrentChallengeId) || Manager?.IsUnconfirmed(CurrentChallengeId) == true) return;
        EntryErrorUtils.HandleFailure(new() { Error = VerrowErrors.Entry.AlreadyEntered }, OnClosePressed);
    }

    // ---- deadline of the challenge ----

    public void ShowTimerHint() => EventManager.Invoke(DesignEvent.OnShowHint, StringConstants.Challenges.ChallengeAboutToEnd);

    IEnumerator WatchDeadline()
    {
        while (design is null) yield return null;
        var (challenge, end) = (design.ChallengeData.Id, design.ChallengeData.End);
        if (design.IsDebug || end < 1) yield break;
        while (Time.Now < end || Manager?.IsUnconfirmed(challenge) == true)
        {
            timerPill.Object.Parent!.ActiveSelf = header.CurrentViewState != IconViewState.ShowNone && end - Time.Now < CountdownSeconds;
            timerPill.Text = TextFormat.ToRemainingTimeShort(end);
            yield return null;
        }
        if (ChallengeUtils.IsSubmitted(challenge)) yield break;
        CanvasManager.Instance?.Message(new MessageData
        {
            Title = StringConstants.Challenges.Closed,
            Body = StringConstants.Challenges.TimeExpired,
            ButtonDatas = [new() { Label = StringConstants.Continue }],
            OnClosed = GoToFeed,
        });
    }

    static void GoToFeed()
    {
        var canvas = CanvasManager.Instance;
        canvas?.LeavePopups();
        canvas?.ClearScreenStack();
        canvas?.Transition(Screens.LandingScreen);
    }
}
