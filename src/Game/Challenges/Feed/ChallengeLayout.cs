using System.Numerics;

namespace Hollyrest;

/// A challenge as a card of the feed: the garden, the theme, and how long there is time. A tap turns it to what it asks for and what it pays;
/// the next one leads into the garden.
public class ChallengeLayout : Layout
{
    const int MostAttempts = 4;
    const double SecondsBetweenAttempts = 1, SecondsToRead = 10;
    const float LockedSaturation = 0.4f;
    const int Elite = 1002;
    const string ElitePicture = "images/UI/elitetagsquare.png";

    /// A wide card has a higher picture. What stands under it needs as much room as ever.
    const float LowestPicture = 330, PictureShape = 0.381f, Words = 212;

    /// Above the name on an open card.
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

    /// On the closed card and, with the climate alone, on the open one.
    readonly IconElement climateIcon = null!, openClimateIcon = null!;

    readonly SceneObject timeContent = null!, lockGroup = null!, seriesRoot = null!, closeButton = null!;
    readonly SeriesProgressionBar seriesProgressionBar = null!;
    readonly SeriesPrizes seriesPrizes = null!;

    /// The place of the series' bar on an open card, and that of the name below it.
    readonly Rectangle expandedSeriesProgressionBarPosition = null!, expandedHeading = null!;

    /// What taking part pays or, for a series, what its prizes take.
    readonly Label goalLabel = null!;
    readonly SceneObject rules = null!, prizes = null!;
    readonly Layout rule = null!, prize = null!;
    readonly UITarget mainTarget = null!, enterButtonTarget = null!;

    readonly SponsorGroup sponsorGroup = null!;
    readonly Rectangle view = null!;

    /// The clock beside the time.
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
        // It waits behind the shine.
        picture.OnImageLoadStart += () => seriesProgressionBar.Object.SiblingIndex = 0;
        picture.OnImageLoaded += () => seriesProgressionBar.Object.SiblingIndex = int.MaxValue;
        timeIcon = timeContent.Below<Icon>();
    }

    internal static float GetPictureHeight(float width) => MathF.Max(LowestPicture, MathF.Round(PictureShape * width));

    public override Vector2 GetSize(Vector2 container, object? data) => new(container.X, GetPictureHeight(container.X) + Words);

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
        // What is out of reach is no goal, but the garden still pays.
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
        int level = Math.Max(challenge.LevelLock, isForLater ? tutorial!.LevelOf(challenge.Id) : 0);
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

    /// It belongs to what only an open card shows.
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

    // ---- what a finger does ----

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

    /// A second tap is one too many.
    void Enter()
    {
        if (!entering.IsCompleted) return;
        entering = TryEnterChallenge(MostAttempts);
        EventManager.Invoke(AudioEvent.OnConfirm);
    }

    /// Whoever reads on is about to enter: the garden is fetched meanwhile.
    void Unfold()
    {
        if (challenge!.Scene is { Length: > 0 } scene)
            Engine.Get<AssetManager>()?.AddToBackgroundQueue(PackageCreator.ConvertAssetToPath(scene, ""), PackageCreator.CreateChallengePackage);
        if (IsLifted) UnfoldLifted();
        else ChallengeFeedScroller.ToggleCards(this);
        Get<UIAnalytics>()?.Tell();
        if (GameConstants.Configs.NufSeriesIntroAndCompletePopups && !NUFManager.IsOver && challenge.HasSeries) EventManager.Invoke(NUFEvent.SeriesIntro);
    }

    /// The feed needn't go along with what a lesson shows above it, and what the lesson says would lie on what there is to read.
    void UnfoldLifted()
    {
        Toggle();
        foreach (var said in CanvasManager.Instance?.Layers.Tutorial.Object.AllBelow<TooltipPopup>() ?? []) said.StepAside(SecondsToRead);
    }

    /// Ends once the card has its new size.
    public Sequence? Toggle()
    {
        swapAnimation.Toggle();
        ShowCloseButton();
        return swapAnimation.Sequence;
    }

    public void ResetCard() => swapAnimation.ResetCard();

    public void OnCloseButtonPressed() => Toggle();

    /// Until another one opens, it keeps its room, or all below would jump.
    public override bool RemoveIfInvisible() => !swapAnimation.IsOpen;

    /// A lesson shows it alone, above the feed.
    public bool IsLifted => !Object.Holds(mainTarget.Object);

    static bool IsOnFeed => CanvasManager.Instance?.IsTopScreen(Screens.LandingScreen) == true;

    /// Tries a few times what may go better a moment later. Whoever has gone elsewhere by then isn't called back.
    public async Task TryEnterChallenge(int retryCount)
    {
        if (Engine.Get<ChallengeManager>() is not { } manager || challenge is not { } wanted) return;
        enterButton.PlayEnterAnimation();
        if (picture.Picture is { } garden) DesignScreen.Door = (wanted.Id, picture, garden);
        await NetworkUtils.WaitForInternetConnection();
        while (IsOnFeed && await Attempt(manager, wanted) is { } failure && IsOnFeed)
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
        // Another one was faster, or this one has no garden.
        if (IsOnFeed) enterButton.StopAnimations();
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
