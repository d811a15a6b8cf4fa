using System.Numerics;

namespace Hollyrest;

/// Card of the challenge feed. The first tap opens it and shows description, rules and prizes; the second one enters the challenge. If there is an unfinished
/// design, the first tap enters it.
public class ChallengeLayout : Layout
{
    const int MaxAttempts = 4;
    const double SecondsBetweenAttempts = 1, TooltipHideSeconds = 10;
    const float LockedSaturation = 0.4f;
    const int Elite = 1002;
    const string ElitePicture = "images/UI/elitetagsquare.png";

    /// Smallest height of the picture, its ratio of height to width, and the height of the texts below it.
    const float MinPictureHeight = 330, PictureHeightRatio = 0.381f, HeightBelowPicture = 212;

    /// Space above the name while the card is open.
    const float HeadingGap = 20;

    readonly LayoutPressHandler pressHandler = null!;
    readonly ChallengeCardSwapAnimation swapAnimation = null!;
    readonly ImageLoadingAnimation loadingAnimation = null!;
    readonly ChallengeEnterButton enterButton = null!;
    readonly SaturationController saturation = null!;
    readonly ImageLoader picture = null!, eliteTag = null!;
    readonly ChallengeTypeTag typeTag = null!;
    readonly Label timeLabel = null!, nameLabel = null!, locationLabel = null!, climateLabel = null!, rewardsLabel = null!, settingLabel = null!,
        description = null!, levelRequirement = null!;

    readonly IconElement climateIcon = null!, openClimateIcon = null!;

    readonly SceneObject timeContent = null!, lockGroup = null!, seriesRoot = null!, closeButton = null!;
    readonly SeriesProgressionBar seriesProgressionBar = null!;
    readonly SeriesPrizes seriesPrizes = null!;

    readonly Rectangle expandedSeriesProgressionBarPosition = null!, expandedHeading = null!;

    /// Rewards for taking part or, unless its series is out of reach, the number of challenges that the series takes.
    readonly Label goalLabel = null!;
    readonly SceneObject rules = null!, prizes = null!;
    readonly Layout rule = null!, prize = null!;
    readonly UITarget mainTarget = null!, enterButtonTarget = null!;

    readonly SponsorGroup sponsorGroup = null!;
    readonly Rectangle view = null!;

    Icon? timeIcon;

    ChallengeData? challenge;
    bool isLocked;
    Task entering = Task.CompletedTask;

    public int ChallengeId => challenge?.Id ?? 0;

    /// There is an unfinished design.
    public bool IsSaved => challenge is not null && ChallengeUtils.IsSaved(challenge);

    public override void OnCreate()
    {
        pressHandler.OnPressed = OnPressed;
        loadingAnimation.Follow(picture);
        // Z-order: the series' progress bar stays behind the loading animation until the picture has loaded.
        picture.OnImageLoadStart += () => seriesProgressionBar.Object.SiblingIndex = 0;
        picture.OnImageLoaded += () => seriesProgressionBar.Object.SiblingIndex = int.MaxValue;
        timeIcon = timeContent.Below<Icon>();
    }

    internal static float GetPictureHeight(float width) => MathF.Max(MinPictureHeight, MathF.Round(PictureHeightRatio * width));

    public override Vector2 GetSize(Vector2 container, object? data) => new(container.X, GetPictureHeight(container.X) + HeightBelowPicture);

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref challenge)) return;
        swapAnimation.ShowPreview();
        picture.SetData(challenge.Image);
        typeTag.SetData(challenge);
        eliteTag.SetData(ElitePicture);
        bool isElite = ChallengeUtils.GetChallengeType(challenge)?.Id == Elite;
        typeTag.SetActive(!isElite);
        eliteTag.SetActive(isElite);
        sponsorGroup.SetData(ChallengeUtils.GetSponsorData(challenge));
        (nameLabel.Text, description.Text, settingLabel.Text) = (challenge.Name, challenge.Description, challenge.Setting);
        Fill(rules, rule, RuleUtils.GetRules(challenge));
        Fill(prizes, prize, challenge.Prizes);
        prizes.ActiveSelf = challenge.Prizes.Count > 0;
        SetSeries(challenge);
        swapAnimation.SaveCardRTState();
        enterButton.SetColor(ChallengeUtils.GetTypeColor(challenge));
        mainTarget.SetTarget($"challenge{challenge.Id}");
        NamedTargetTag.Set(this, $"challengeLayout{Index}");
        enterButtonTarget.SetTarget($"challengeEnter{challenge.Id}");
        AnalyticsUtils.GetUIAnalyticsData(Object)?.ScreenId = $"{challenge.Id}";
    }

    static void Fill<T>(SceneObject under, Layout template, List<T> entries)
    {
        foreach (var old in under.Children.Where(static one => one.Get<Layout>() is not null).ToArray()) old.DestroyNow();
        foreach (var entry in entries) CreateUtils.AddChild(under, template).SetData(entry);
    }

    void SetSeries(ChallengeData challenge)
    {
        bool isSeries = ChallengeUtils.IsSeries(challenge, out var series, out _);
        expandedSeriesProgressionBarPosition.SetActive(isSeries);
        seriesProgressionBar.SetActive(isSeries);
        seriesRoot.ActiveSelf = isSeries;
        float above = isSeries ? expandedSeriesProgressionBarPosition.Height + HeadingGap : HeadingGap;
        expandedHeading.AnchoredPosition = expandedHeading.AnchoredPosition with { Y = -above };
        rewardsLabel.Text = TextFormat.ToLabel(ChallengeUtils.GetRewardsFiltered(challenge));
        // A series that can't be won any more shows the challenge's own rewards instead of its goal.
        bool isForPrize = isSeries && !ChallengeUtils.IsSeriesGoalOutOfReach(challenge, series!);
        goalLabel.Text = isForPrize ? ChallengeUtils.GetSeriesGoalString(challenge, series) : rewardsLabel.Text;
        goalLabel.Color = isForPrize ? ChallengeUtils.GetTypeColor(challenge) : Styles.Get<Color>("ink");
        if (!isSeries) return;
        seriesProgressionBar.SetData(series);
        seriesProgressionBar.HighlightCurrentChallenge(challenge.Id);
        seriesPrizes.SetData(challenge);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (challenge is null) return;
        view.Height = GetPictureHeight(Rectangle.Width);
        enterButton.Refresh();
        enterButton.SetChallengeButton(IsSaved);
        CheckLocked(challenge);
        swapAnimation.Refresh();
        ShowCloseButton();
    }

    void CheckLocked(ChallengeData challenge)
    {
        var tutorial = NUFManager.Instance?.ChallengeProgression;
        bool isForLater = tutorial?.IsNufLocked(challenge.Id) == true;
        int level = Math.Max(challenge.LevelLock, isForLater ? tutorial!.GetRequiredLevel(challenge.Id) : 0);
        isLocked = isForLater || GlobalData.Level < level;
        lockGroup.ActiveSelf = isLocked;
        enterButton.SetActive(!isLocked);
        timeContent.ActiveSelf = !isLocked && !NUFManager.IsNUFChallenge(challenge.Id);
        saturation.SetSaturation(isLocked ? LockedSaturation : 1);
        levelRequirement.Text = GlobalData.Level < level ? $"{StringConstants.ChallengeLevelLock} {level}" : StringConstants.NUF.UpNext;
        locationLabel.Text = ClimateUtils.ClimateInLocationString(challenge, colorCoded: !isLocked).Label;
        climateLabel.Text = isLocked ? ClimateUtils.ClimateLabel(challenge) ?? "" : ClimateUtils.ColoredClimateLabel(challenge);
        var icon = ClimateUtils.GetClimateIconData(ClimateUtils.GetClimateId(challenge.Climate));
        foreach (var element in (IconElement[])[climateIcon, openClimateIcon])
        {
            element.SetData(isLocked ? icon?.Disabled : icon?.Selected);
            element.SetColor(isLocked ? GameConstants.Colors.TextDefaultDarkBlue : Color.White);
        }
    }

    /// Hides the close button while the tutorial forbids closing. On a closed card, its parent is hidden anyway.
    void ShowCloseButton() => closeButton.ActiveSelf = !NUFManager.IsChallengeLayoutCloseDisabled;

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (challenge is null) return;
        timeLabel.Text = TextFormat.ToRemainingTime(challenge.End);
        bool isAboutToEnd = ChallengeUtils.IsAboutToEnd(challenge);
        timeLabel.Color = isAboutToEnd ? GameConstants.Colors.NotificationRed : Styles.Get<Color>("ink");
        timeIcon?.Color = isAboutToEnd ? GameConstants.Colors.NotificationRed : Styles.Get<Color>("quiet");
    }

    // ---- taps ----

    public void OnPressed()
    {
        if (!CanBePressed()) return;
        if (swapAnimation.IsOpen || IsSaved) Enter();
        else Unfold();
        EventManager.Invoke(NUFEvent.ChallengeLayoutExpanded);
    }

    bool CanBePressed()
    {
        if (challenge is null) return false;
        if (isLocked) EventManager.Invoke(UIEvent.FooterWarningMessage, StringConstants.ChallengeUnlocks.PlayMoreChallenges);
        return !isLocked && !ChallengeCardSwapAnimation.AnyInstanceIsAnimating && !NUFManager.DisableEnterChallenges;
    }

    /// Enters the challenge. A double tap is ignored.
    void Enter()
    {
        if (!entering.IsCompleted) return;
        entering = TryEnterChallenge(MaxAttempts);
        EventManager.Invoke(AudioEvent.OnConfirm);
    }

    /// Opens the card. The garden is downloaded in the background, since the player is likely to enter next.
    void Unfold()
    {
        if (challenge!.Scene is { Length: > 0 } scene)
            Engine.Get<AssetManager>()?.AddToBackgroundQueue(PackageCreator.ConvertAssetToPath(scene, ""), PackageCreator.CreateChallengePackage);
        if (IsRaisedByTutorial) UnfoldInTutorial();
        else ChallengeFeedScroller.ToggleCards(this);
        Get<UIAnalytics>()?.Send();
        if (GameConstants.Configs.NufSeriesIntroAndCompletePopups && !NUFManager.IsOver && challenge.HasSeries) EventManager.Invoke(NUFEvent.SeriesIntro);
    }

    /// Opens a card that the tutorial has lifted above the feed. The feed doesn't scroll, and tooltips hide for a while so that they don't cover the text.
    void UnfoldInTutorial()
    {
        Toggle();
        foreach (var said in CanvasManager.Instance?.Layers.Tutorial.Object.AllBelow<TooltipPopup>() ?? []) said.HideFor(TooltipHideSeconds);
    }

    /// Opens or closes the card. Returns the animation, which ends once the card has its new size.
    public Sequence? Toggle()
    {
        swapAnimation.Toggle();
        ShowCloseButton();
        return swapAnimation.Sequence;
    }

    public void ResetCard() => swapAnimation.ResetCard();

    public void OnCloseButtonPressed() => Toggle();

    /// An open card keeps its view when it scrolls out of sight. Otherwise its height would change, and the cards below would jump.
    public override bool RemoveIfInvisible() => !swapAnimation.IsOpen;

    /// Whether the tutorial has lifted the card above the feed.
    public bool IsRaisedByTutorial => !Object.Holds(mainTarget.Object);

    /// Tries to enter the challenge, up to retryCount times. Stops after a timeout, or when the player has left the feed.
    public async Task TryEnterChallenge(int retryCount)
    {
        if (Engine.Get<ChallengeManager>() is not { } manager || challenge is not { } wanted) return;
        enterButton.PlayEnterAnimation();
        if (picture.Picture is { } garden) DesignScreen.TappedCard = (wanted.Id, picture, garden);
        await NetworkUtils.WaitForInternetConnection();
        while (CanvasManager.IsOnFeed && await Attempt(manager, wanted) is { } failure && CanvasManager.IsOnFeed)
        {
            Log.LogError($"Failed to enter challenge, retrying | {failure}", Log.Channel.Release);
            if (failure is not TimeoutException && --retryCount > 0)
            {
                await Wait.RealSeconds(SecondsBetweenAttempts);
                continue;
            }
            enterButton.StopAnimations();
            ErrorUtils.HandleFailure(failure);
            return;
        }
        // No garden has opened: another challenge was already being entered, or this one can't be.
        if (CanvasManager.IsOnFeed) enterButton.StopAnimations();
    }

    static async Task<Exception?> Attempt(ChallengeManager manager, ChallengeData wanted)
    {
        try
        {
            await manager.TryEnterChallenge(wanted);
            return null;
        }
        catch (Exception failure) { return failure; }
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
        eliteTag.Clear();
        climateIcon.Clear();
        openClimateIcon.Clear();
        enterButton.Clear();
        sponsorGroup.Clear();
        seriesPrizes.Clear();
        mainTarget.Clear();
        NamedTargetTag.Set(this, "");
        enterButtonTarget.Clear();
        challenge = null;
    }
}
