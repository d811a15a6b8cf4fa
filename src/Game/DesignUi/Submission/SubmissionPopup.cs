using Kinloft.Common;
using Tollmere.Ads;
using Verrow.Common.Entry;

namespace Hollyrest;

/// Popup from which a garden is submitted. It shows the requirements, the prizes, and what is still missing or unpaid.
public partial class SubmissionPopup : Panel
{
    /// Seconds in which the requirements fade back in and take no taps.
    const double AppearSeconds = 0.8;

    /// Height of the collapsed description, and the seconds that it takes to expand.
    const float CollapsedDescriptionHeight = 71.253f;
    const double GrowSeconds = 0.25;

    readonly ChallengeGroup challengeGroup = null!;
    readonly Label brief = null!, climateLocationLabel = null!, emptySlotsLabel = null!;
    readonly IconElement climateIcon = null!;
    readonly SceneObject readMore = null!, timeContent = null!, rulesContainer = null!, prizes = null!, backButton = null!;
    readonly CanvasGroup about = null!, ways = null!;
    readonly RequirementButton rule = null!;
    readonly PrizeButton prize = null!;
    readonly SeriesProgressionBar seriesProgressionBar = null!;
    readonly SeriesPrizes seriesPrizes = null!;
    readonly SubmissionCoopRewardLayout coopRewardLayout = null!;
    readonly SubmissionPopupBorrowedItemLayout borrowedItemLayout = null!;
    readonly SubmissionPopupWarningLayout warningLabel = null!;
    readonly UnpurchasedItemSlideout unpurchasedItemPanel = null!;

    /// Submit buttons, of which at most one shows. The second names an unpaid item that is left out, and how many others are.
    readonly Button submitButton = null!, submitWithoutButton = null!;

    DesignScreen? screen;
    Sequence? appearing;
    Tween? growing;
    bool isCondensed, isOfferLeaving;
    double tappedAt;
    DesignData? submittedDesign;

    /// Challenge of the latest submission, whose garden the player may have left, and the task of that submission.
    ChallengeData? submitted;
    Task submission = Task.CompletedTask;

    /// Whether the garden was submitted, or the player has left it.
    bool IsOver => Design is null || Design == submittedDesign;

    /// Whether the open garden is being submitted.
    public bool IsSubmitting => !submission.IsCompleted && Design?.ChallengeData == submitted;

    static DesignManager? Manager => Engine.Get<DesignManager>();
    static DesignData? Design => GlobalData.DesignData;
    static List<RuleData> Rules => Design is { } design ? RuleUtils.GetRules(design.ChallengeData) : [];

    public override void OnCreate()
    {
        this.Listen(DesignEvent.OnRequirementPressed, OnClosePressed, whileEnabled: true);
        this.Listen(GameEvent.OnInventoryChanged, RecheckCriteria);
        this.Listen(GameEvent.OnCoopEventEnded, SetCoop, whileEnabled: true);
        foreach (var button in (Button[])[submitButton, submitWithoutButton]) button.Pressed += static () => EventManager.Invoke(AudioEvent.OnConfirm);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref screen) || Design?.ChallengeData is not { } challenge) return;
        if (!IsSubmitting) RemoveBusyIndicators();
        isOfferLeaving = false;
        // Removes previewed items that have left the shop, since they can't be bought.
        Manager?.Revalidate();
        challengeGroup.SetData(challenge);
        challengeGroup.Refresh();
        climateLocationLabel.Text = ClimateUtils.ClimateInLocationString(challenge, colorCoded: false).Label;
        climateIcon.SetData(ClimateUtils.LoadClimateSprite(challenge));
        timeContent.ActiveSelf = challenge.End > 0 && !NUFManager.IsNUFChallenge(challenge.Id);
        foreach (var old in rulesContainer.Children.Concat(prizes.Children).ToArray())
            if (old != prizes) old.Destroy();
        Add(rulesContainer, rule, Rules);
        Add(prizes, prize, challenge.Prizes);
        prizes.SiblingIndex = int.MaxValue;
        prizes.ActiveSelf = challenge.Prizes.Count > 0;
        rulesContainer.ActiveSelf = Rules.Count + challenge.Prizes.Count > 0;
        SetSeries(challenge);
        SetDescriptionExpanded(false);
        ShowRequirements(true, hurried: false);
        SetBorrowedItem();
        foreach (var button in rulesContainer.AllBelow<RequirementButton>()) button.Get<NUFTarget>()?.SetTarget($"submissionRequirement{button.Index}");
        VerifyChallengeCriteria();
        EventManager.Invoke(NUFEvent.ShowSubmitPopup);
    }

    /// Removes the busy indicators that the submission of another garden has left on the buttons.
    void RemoveBusyIndicators()
    {
        foreach (var button in (Button[])[submitButton, submitWithoutButton]) button.Object.Below<Busy>(inactive: true)?.Object.Destroy();
    }

    static void Add<T>(SceneObject container, Layout view, List<T> entries)
    {
        for (int i = 0; i < entries.Count; i++)
        {
            var one = CreateUtils.AddChild(container.Rectangle!, view);
            one.Index = i;
            one.SetData(entries[i]);
        }
    }

    void SetSeries(ChallengeData challenge)
    {
        bool isSeries = ChallengeUtils.IsSeries(challenge, out var series, out _);
        seriesProgressionBar.Object.ActiveSelf = seriesPrizes.Object.ActiveSelf = isSeries;
        if (!isSeries) return;
        seriesProgressionBar.SetData(series);
        seriesProgressionBar.HighlightCurrentChallenge(challenge.Id);
        seriesPrizes.SetData(challenge);
        seriesPrizes.PrizeScrollRect.PlayScrolling();
    }

    void SetCoop()
    {
        bool earns = Manager?.CoopEvent is { IsLive: true } && Design is { } design && CoopUtils.GetTokenRewardCount(design) > 0;
        coopRewardLayout.SetActive(earns);
        if (earns) coopRewardLayout.SetData(Design);
    }

    void SetBorrowedItem()
    {
        (ItemData, ProfileData?)? lent =
            Design is { EntryData: { Borrowed: [var slot, ..] } entry } && GlobalData.GameData?.Items[entry.Items[slot]] is { } item
                ? (item, Manager?.Friends?.GetLender(entry.Users[slot]))
                : null;
        borrowedItemLayout.SetActive(lent is not null);
        if (lent is not null) borrowedItemLayout.SetData(lent);
    }

    /// Requests the currency button above the popup, since items are paid for here.
    public override void OnEnable()
    {
        EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);
        Pointers.Pressing += OnPressing;
        // Frees memory for the ad that follows the submission.
        if (Engine.Get<AdsManager>() is { CanShowPostSubmitAds: true }) Engine.Get<AssetManager>()?.PackCache(1);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Pointers.Pressing -= OnPressing;
    }

    void OnPressing(PointerEvent _) => tappedAt = Loop.UnscaledNow;

    /// Guards the submit buttons against a double tap: the popup opens under the finger that has pressed the finish button, before anything can be read.
    public override void OnUpdate()
    {
        base.OnUpdate();
        readMore.ActiveSelf = isCondensed && brief.PreferredHeight > CollapsedDescriptionHeight;
        ways.Interactable = !isOfferLeaving && !unpurchasedItemPanel.IsSlidingIn && (ways.Interactable || !IsAnimating && !Pointers.IsSecondTap(tappedAt));
        if (IsSubmitting) RestoreBusyIndicator();
        // Repeated on every frame, since a popup can be closed only while no other one lies above it.
        if (IsOver) base.OnClosePressed();
        // A pending purchase or submission isn't checked against the shop: the server decides whether it was in time.
        else if (!IsSubmitting && unpurchasedItemPanel.Purchase is not { IsCompleted: false } && Manager is { HasUnavailablePreview: true } manager)
        {
            manager.Revalidate();
            VerifyChallengeCriteria();
        }
    }

    public override void Open()
    {
        screen?.SetCoveringPopup(Rectangle);
        (tappedAt, ways.Interactable) = (Loop.UnscaledNow, false);
    }

    public override void Close()
    {
        if (IsOver) return;
        screen?.SetCoveringPopup(null);
    }

    public override void Clear()
    {
        base.Clear();
        seriesPrizes.Clear();
        coopRewardLayout.Clear();
        borrowedItemLayout.Clear();
        unpurchasedItemPanel.Clear();
        climateIcon.Clear();
    }

    public void OnReadMore() => SetDescriptionExpanded(true);

    /// Expands or collapses the description. Collapsed, it leaves more room for the garden.
    void SetDescriptionExpanded(bool all)
    {
        if (Design?.ChallengeData is not { } challenge) return;
        var room = brief.Get<Sizing>()!;
        (brief.Text, isCondensed) = (challenge.Description, !all);
        TweenUtils.SafeKill(growing);
        if (all)
            growing = Tweens.To(() => CollapsedDescriptionHeight, height => room.MaxHeight = height, brief.PreferredHeight, GrowSeconds).With(this)
                .Then(() => room.MaxHeight = null);
        else room.MaxHeight = CollapsedDescriptionHeight;
    }

    // ---- missing and unpaid items ----

    /// Returns true if the garden can be submitted as it is. Otherwise the popup says what is missing, or offers an unpaid item.
    public bool VerifyChallengeCriteria()
    {
        if (screen is null || Design is not { } design || isOfferLeaving) return false;
        foreach (var button in rulesContainer.AllBelow<RequirementButton>()) button.Refresh();
        SetCoop();
        bool isComplete = screen.AllRequirementsMet;
        AnalyticsUtils.SetUIAnalyticsScreenID(Object);
        AnalyticsUtils.SetUIAnalyticsSubmissionCriteriaSubcategory(Object, isComplete || screen.RequiredSpawnersFilled, screen.ChallengeRequirementsMet);
        warningLabel.Object.ActiveSelf = !isComplete;
        warningLabel.SetData(DescribeMissing(design));
        var unowned = isComplete ? GetUnownedItem() : null;
        if (unpurchasedItemPanel.Offered is { } before && before != unowned?.ItemData)
        {
            isOfferLeaving = true;
            unpurchasedItemPanel.SlideOut(() =>
            {
                isOfferLeaving = false;
                VerifyChallengeCriteria();
            });
            return false;
        }
        // The row stays even if no slot is empty, so that the price above it doesn't move.
        emptySlotsLabel.Object.Parent!.ActiveSelf = isComplete;
        emptySlotsLabel.Text = design.EmptySlotCount == 0 && unowned is not null ? Loc.Get("Design_UnpaidPlaces") : design.DescribeEmptySlots();
        ShowRequirements(unowned is null, hurried: true);
        unpaid.ActiveSelf = unowned is not null;
        // Optional items may stay unpaid, and are left out of the submitted garden.
        bool canLeaveOut = unowned is { Required: false } && RuleUtils.Evaluate(Rules, DesignManager.CopyForSubmission(design), out _, checkPreviews: false);
        submitButton.Object.ActiveSelf = isComplete && unowned is null;
        submitWithoutButton.Object.ActiveSelf = canLeaveOut;
        backButton.ActiveSelf = !submitButton.Object.ActiveSelf && !canLeaveOut;
        if (unowned is null) unpurchasedItemPanel.Hide();
        else
        {
            ShowUnpaid(unowned.ItemData);
            unpurchasedItemPanel.SetData(unowned);
        }
        return isComplete && unowned is null;
    }

    static string DescribeMissing(DesignData design) => RuleUtils.DescribeOpenRules(Rules, design.EntryData)
        ?? (design.EmptyRequiredSlotCount == 1 ? StringConstants.MissingOneRequiredItem : StringConstants.MissingRequiredItems);

    /// Shows or hides the requirements. When they come back after a purchase they take no taps at first, against a double tap on the buy button.
    void ShowRequirements(bool show, bool hurried)
    {
        bool appears = show && hurried && !about.Object.ActiveSelf;
        about.Object.ActiveSelf = show;
        if (!appears && hurried) return;
        TweenUtils.SafeKill(appearing);
        (about.Alpha, about.Interactable) = (appears ? 0 : 1, !appears);
        if (appears) appearing = new Sequence().Append(about.FadeTo(1, AppearSeconds)).Then(() => about.Interactable = true);
    }

    /// Checks the garden again after inventory changes: items may have come with a bundle, or been used up on another device.
    void RecheckCriteria()
    {
        if (Object.IsActive && !IsSubmitting && !IsOver) VerifyChallengeCriteria();
    }

    /// Removes an unpaid item from the garden.
    public void OnItemRemoved(Spawner spawner)
    {
        Manager?.SelectItem(spawner, null, logUndo: true);
        screen?.DeselectSelectedSpawner();
        screen?.SelectionPanel.Refresh();
        VerifyChallengeCriteria();
    }

    // ---- submission ----

    Button VisibleSubmitButton => submitButton.Object.ActiveSelf ? submitButton : submitWithoutButton;

    /// Restores the busy indicator during a submission: a purchase may have switched the submit buttons, or the popup was opened again.
    void RestoreBusyIndicator()
    {
        if (VisibleSubmitButton.Object is { IsActive: true } shown && shown.Below<Busy>() is null)
            _ = Busy.While(VisibleSubmitButton, Task.WhenAny(submission));
    }

    public async void OnSubmitPressed()
    {
        if (IsAnimating || CanvasManager.Instance?.IsTopPopup<OutOfCurrencyPopup>() == true) return;
        try
        {
            await Busy.While(VisibleSubmitButton, SubmitChallenge());
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    /// Submits the garden once the previous submission has finished, since items used up by that one can't stand in this garden.
    async Task SubmitChallenge()
    {
        if (Design is not { } design) return;
        int unpaid = design.EntryData.Previews.Count;
        while (!submission.IsCompleted)
        {
            bool isSame = IsSubmitting;
            await Task.WhenAny(submission);
            if (isSame || !IsShowing(design) || design.EntryData.Previews.Count != unpaid) return;
        }
        (submitted, submission) = (design.ChallengeData, SubmitDesign(design));
        await submission;
    }

    bool IsShowing(DesignData design) => this.Exists() && IsActiveAndEnabled && Design == design;

    async Task SubmitDesign(DesignData design)
    {
        if (Manager is not { } manager) return;
        // A purchase that is still pending belongs to the garden, so the submission waits for it.
        if (unpurchasedItemPanel.Purchase is { IsCompleted: false } purchase && !((await purchase).Success && IsShowing(design))) return;
        long experience = manager.GetExperienceBefore(design);
        var response = await manager.SubmitGarden();
        if (!manager.IsSessionActive) return;
        // While the request was pending, the player may have left the garden, and opened another one or the same one again.
        bool isOpen = manager.IsLoaded(design.ChallengeData);
        if (response.IsSuccess)
        {
            if (isOpen) await ShowAd();
            if (manager.IsLoaded(design.ChallengeData)) submittedDesign = Design;
            screen?.ShowOutcome(response, experience, design);
        }
        else EntryErrorUtils.HandleFailure(response, isOpen ? OnClosePressed : null);
    }

    /// Shows an ad if one is due. Errors are only logged, since the garden is already submitted.
    static async Task ShowAd()
    {
        try { if (Engine.Get<AdsManager>() is { } ads) await ads.OnDesignSubmitPressed(); }
        catch (Exception exception) { Log.LogException(exception); }
    }

    public override void OnClosePressed()
    {
        if (IsAnimating) return;
        base.OnClosePressed();
    }

    public override bool OnBackPressed()
    {
        OnClosePressed();
        return true;
    }
}
