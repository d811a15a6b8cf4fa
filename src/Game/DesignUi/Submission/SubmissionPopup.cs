using Kinloft.Common;
using Tollmere.Ads;
using Verrow.Common.Entry;

namespace Hollyrest;

/// The last look before a garden is handed in: what was asked for, what it can win, and what is still missing or unpaid.
public partial class SubmissionPopup : Panel
{
    /// What was asked for takes no taps for so long when it comes back.
    const double AppearSeconds = 0.8;

    /// So much of the description is there at first, and that long it takes to grow.
    const float ShortDescription = 71.253f;
    const double GrowSeconds = 0.25;

    readonly ChallengeGroup challengeGroup = null!;
    readonly Label brief = null!, climateLocationLabel = null!, emptyPlaces = null!;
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

    /// One of them is there: the second says what it leaves out.
    readonly Button submitButton = null!, submitWithoutButton = null!;

    DesignScreen? screen;
    Sequence? appearing;
    Tween? growing;
    bool isCondensed, isOfferLeaving;
    double tappedAt;
    DesignData? handedIn;

    /// The last challenge that a garden was handed in for here, which the player may have left, and how that goes on.
    ChallengeData? submitted;
    Task submission = Task.CompletedTask;

    /// The garden is in, or the player has left it.
    bool IsOver => Design is null || Design == handedIn;

    /// The garden is on its way, as it stands.
    public bool IsSubmitting => !submission.IsCompleted && Design?.ChallengeData == submitted;

    static DesignManager? Manager => Engine.Get<DesignManager>();
    static DesignData? Design => GlobalData.DesignData;
    static List<RuleData> Rules => Design is { } design ? RuleUtils.GetRules(design.ChallengeData) : [];

    public override void OnCreate()
    {
        this.Listen(DesignEvent.OnRequirementPressed, OnClosePressed, whileEnabled: true);
        this.Listen(GameEvent.OnInventoryChanged, CheckAgain);
        this.Listen(GameEvent.OnCoopEventEnded, SetCoop, whileEnabled: true);
        foreach (var button in (Button[])[submitButton, submitWithoutButton]) button.Pressed += static () => EventManager.Invoke(AudioEvent.OnConfirm);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref screen) || Design?.ChallengeData is not { } challenge) return;
        if (!IsSubmitting) ForgetWork();
        isOfferLeaving = false;
        // What has left the shop since it was tried on can't be paid any more.
        Manager?.CheckAgain();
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
        ShowMore(false);
        ShowAbout(true, hurried: false);
        SetBorrowedItem();
        foreach (var button in rulesContainer.AllBelow<RequirementButton>()) button.Get<NUFTarget>()?.SetTarget($"submissionRequirement{button.Index}");
        VerifyChallengeCriteria();
        EventManager.Invoke(NUFEvent.ShowSubmitPopup);
    }

    /// The dots on a button may still be about the garden before.
    void ForgetWork()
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
        (ItemData, ProfileData?)? lent = Design is { EntryData: { Borrowed: [var slot, ..] } entry } && GlobalData.GameData?.Items[entry.Items[slot]] is { } item
            ? (item, Manager?.Friends?.GetLender(entry.Users[slot]))
            : null;
        borrowedItemLayout.SetActive(lent is not null);
        if (lent is not null) borrowedItemLayout.SetData(lent);
    }

    /// The purse is above what is paid here.
    public override void OnEnable()
    {
        EventManager.Invoke(UIEvent.PopupRequestsCurrencyButton, Object);
        Pointers.Pressing += OnPressing;
        // The scene that follows needs room.
        if (Engine.Get<AdsManager>() is { CanShowPostSubmitAds: true }) Engine.Get<AssetManager>()?.PackCache(1);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Pointers.Pressing -= OnPressing;
    }

    void OnPressing(PointerEvent _) => tappedAt = Loop.UnscaledNow;

    /// It opens under a finger that has just finished the garden: as long as that one taps on, nobody has seen yet what would stay out.
    public override void OnUpdate()
    {
        base.OnUpdate();
        readMore.ActiveSelf = isCondensed && brief.PreferredHeight > ShortDescription;
        ways.Interactable = !isOfferLeaving && !unpurchasedItemPanel.IsComing && (ways.Interactable || !IsAnimating && !Pointers.IsSecondTap(tappedAt));
        if (IsSubmitting) KeepBusy();
        // Also when something else lies above it, and once it comes back from below that.
        if (IsOver) base.OnClosePressed();
        // Whether something still came in time, the server says.
        else if (!IsSubmitting && unpurchasedItemPanel.Purchase is not { IsCompleted: false } && Manager is { HasLostPreview: true } manager)
        {
            manager.CheckAgain();
            VerifyChallengeCriteria();
        }
    }

    public override void Open()
    {
        screen?.LookFrom(Rectangle);
        (tappedAt, ways.Interactable) = (Loop.UnscaledNow, false);
    }

    public override void Close()
    {
        if (IsOver) return;
        screen?.LookFrom(null);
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

    public void OnReadMore() => ShowMore(true);

    /// At first the garden has the room.
    void ShowMore(bool all)
    {
        if (Design?.ChallengeData is not { } challenge) return;
        var room = brief.Get<Sizing>()!;
        (brief.Text, isCondensed) = (challenge.Description, !all);
        TweenUtils.SafeKill(growing);
        if (all)
            growing = Tweens.To(() => ShortDescription, height => room.MaxHeight = height, brief.PreferredHeight, GrowSeconds).With(this)
                .Then(() => room.MaxHeight = null);
        else room.MaxHeight = ShortDescription;
    }

    // ---- what is missing ----

    /// True when the garden can go as it is. Otherwise the player reads why, or is offered what isn't paid yet.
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
        // Without any it stays, or the price above would move.
        emptyPlaces.Object.Parent!.ActiveSelf = isComplete;
        emptyPlaces.Text = design.EmptyPlaces == 0 && unowned is not null ? Loc.Get("Design_UnpaidPlaces") : design.DescribeEmptyPlaces();
        ShowAbout(unowned is null, hurried: true);
        unpaid.ActiveSelf = unowned is not null;
        // What isn't asked for may stay unpaid: it is left out then.
        bool canLeaveOut = unowned is { Required: false } && RuleUtils.Evaluate(Rules, DesignManager.WithoutUnpaid(design), out _, checkPreviews: false);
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

    static string DescribeMissing(DesignData design) => RuleUtils.DescribeOpen(Rules, design.EntryData)
        ?? (design.EmptyRequiredPlaces == 1 ? StringConstants.MissingOneRequiredItem : StringConstants.MissingRequiredItems);

    /// Where one has just paid, a hurried tap isn't meant for a wish.
    void ShowAbout(bool show, bool hurried)
    {
        bool appears = show && hurried && !about.Object.ActiveSelf;
        about.Object.ActiveSelf = show;
        if (!appears && hurried) return;
        TweenUtils.SafeKill(appearing);
        (about.Alpha, about.Interactable) = (appears ? 0 : 1, !appears);
        if (appears) appearing = new Sequence().Append(about.FadeTo(1, AppearSeconds)).Then(() => about.Interactable = true);
    }

    /// Things come from elsewhere, such as a bundle, and go elsewhere: what stands here may have been used up on another device.
    void CheckAgain()
    {
        if (Object.IsActive && !IsSubmitting && !IsOver) VerifyChallengeCriteria();
    }

    /// Takes it out of the garden.
    public void OnItemRemoved(Spawner spawner)
    {
        Manager?.SelectItem(spawner, null, logUndo: true);
        screen?.DeselectSelectedSpawner();
        screen?.SelectionPanel.Refresh();
        VerifyChallengeCriteria();
    }

    // ---- handing it in ----

    Button ShownSubmit => submitButton.Object.ActiveSelf ? submitButton : submitWithoutButton;

    /// What was bought on the way has changed the button, or the player has left and come back.
    void KeepBusy()
    {
        if (ShownSubmit.Object is { IsActive: true } shown && shown.Below<Busy>() is null) _ = Busy.While(ShownSubmit, Task.WhenAny(submission));
    }

    public async void OnSubmitPressed()
    {
        if (IsAnimating || CanvasManager.Instance?.IsTopPopup<OutOfCurrencyPopup>() == true) return;
        try
        {
            await Busy.While(ShownSubmit, SubmitChallenge());
        }
        catch (Exception exception) { Log.LogException(exception); }
    }

    /// One after the other: what the last garden uses up can't stand in this one.
    async Task SubmitChallenge()
    {
        if (Design is not { } design) return;
        int unpaid = design.EntryData.Previews.Count;
        while (!submission.IsCompleted)
        {
            bool isSame = IsSubmitting;
            await Task.WhenAny(submission);
            if (isSame || !IsStillAbout(design) || design.EntryData.Previews.Count != unpaid) return;
        }
        (submitted, submission) = (design.ChallengeData, HandIn(design));
        await submission;
    }

    bool IsStillAbout(DesignData design) => this.Exists() && IsActiveAndEnabled && Design == design;

    async Task HandIn(DesignData design)
    {
        if (Manager is not { } manager) return;
        // What is still being bought is meant for the garden.
        if (unpurchasedItemPanel.Purchase is { IsCompleted: false } purchase && !((await purchase).Success && IsStillAbout(design))) return;
        long experience = manager.GetExperienceBefore(design);
        var response = await manager.HandIn();
        if (!manager.IsInGame) return;
        // The player may have left it, and be in another one by now, or in this one again.
        bool isOpen = manager.IsLoaded(design.ChallengeData);
        if (response.IsSuccess)
        {
            if (isOpen) await ShowAd();
            if (manager.IsLoaded(design.ChallengeData)) handedIn = Design;
            screen?.ShowOutcome(response, experience, design);
        }
        else EntryErrorUtils.HandleFailure(response, isOpen ? OnClosePressed : null);
    }

    /// Some gardens bring one. Whatever goes wrong with it, the garden is in.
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
