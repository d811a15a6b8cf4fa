using System.Numerics;
using Tollmere.Ads;
using Tollmere.Transactions;
using Verrow.Common.Ads;
using Verrow.Common.Entry;

namespace Hollyrest;

/// Panel with the rewards of a garden that was just submitted, and the progress of its series.
public partial class DesignRewardPanel : Layout
{
    /// In a wide window: the margin around the picture, and the width and scale of the column beside it.
    const float Edge = 90, Column = 600, Zoom = 1.15f;

    /// Largest ratio of width to height at which the window counts as portrait, and largest ratio of height to width of the picture in a wide window.
    const float MaxPortraitAspect = 0.85f, MaxPictureHeightRatio = 1.08f;

    /// Height kept free for the header: above the picture in a portrait window, and above the column in a wide one.
    const float Header = 204, WideHeaderHeight = 264;

    const float ShareButtonRiseHeight = 90;
    const int CardsInRow = 3, CardsInWideRow = 2;
    const double FlightSeconds = 0.7, ShareButtonDelay = 1, ScreenChangeDelay = 0.6, MaxFlightSeconds = 20;

    static readonly int[] earned =
    [
        Tollmere.Econ.Currency.StoreXP, Tollmere.Econ.Currency.Coins, Tollmere.Econ.Currency.Diamonds, Tollmere.Econ.Currency.Water,
        Tollmere.Econ.Currency.FriendGift, Tollmere.Econ.Currency.CoopToken1,
    ];

    readonly ImageLoader design = null!;
    readonly Label titleLabel = null!, subtitleLabel = null!, descriptionLabel = null!;
    readonly SeriesProgressionBar seriesProgressionBar = null!;
    readonly Rectangle photo = null!, detailsColumn = null!;
    readonly CanvasGroup ground = null!;
    readonly SceneObject rewardsContainer = null!, shareButton = null!, turnAdsOffButton = null!, achievementsButton = null!, buttons = null!, others = null!;
    readonly DesignRewardLayout reward = null!;
    readonly Button claimRewardButton = null!;
    readonly RewardedVideoButton rewardedVideoButton = null!;
    readonly SponsorGroup sponsorGroup = null!;

    readonly List<DesignRewardLayout> cards = [];
    List<LineItem> cachedRewards = [];
    long cachedXpDelta;
    DesignData? designData;
    string? imageKey, videoKey;
    float shareButtonY;

    public override void OnCreate()
    {
        shareButtonY = shareButton.Rectangle!.AnchoredPosition.Y;
        // One garden brings one video at most.
        rewardedVideoButton.Pressed += () => rewardedVideoButton.SetEnabled(false);
        this.Listen(UIEvent.OnResolutionChanged, () => Arrange(cards.Count), whileEnabled: true);
        this.Listen(GameEvent.OnCoopEventEnded, RemoveTokens, whileEnabled: true);
        this.Listen(GameEvent.OnIAPSuccess, () => turnAdsOffButton.ActiveSelf = false, whileEnabled: true);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref designData)) return;
        (titleLabel.Text, descriptionLabel.Text) = (StringConstants.Challenges.GreatDesign, StringConstants.Challenges.YouEarned);
        shareButton.ActiveSelf = !NUFManager.IsNUFChallenge(designData.ChallengeData.Id);
        SetSeries();
        // The sponsor's logo is a button here, so it is hidden if it has no link.
        var sponsor = ChallengeUtils.GetSponsorData(designData.ChallengeData);
        sponsorGroup.SetActive(!string.IsNullOrEmpty(sponsor?.Url));
        sponsorGroup.SetData(sponsor);
        AnalyticsUtils.GetUIAnalyticsData(sponsorGroup.Object)?.ScreenContent = AnalyticsUtils.GetUIAnalyticsScreenID(designData);
    }

    /// Takes the rewards from the response. oldExperience is the player's XP before the submission; a currency at its limit comes with an amount of 0.
    public void SetResponseRewards(SubmitEntryResponse response, long oldExperience)
    {
        cachedRewards = [.. (response.Adjustments ?? []).Select(StoreUtilities.ToLineItem).Where(static one => one.IsCurrency())];
        cachedXpDelta = Math.Max(0, (response.PlayerLevelStatus?.Xp ?? oldExperience) - oldExperience);
        (imageKey, videoKey) = (SafeSet.Format(response.Image, "SIZE", "1024"), SafeSet.Format(response.Video, "SIZE", "1024"));
        SetSeries();
        SetDirty();
    }

    public void SetDesignImage(Picture? picture) => design.Show(picture);

    public void Show()
    {
        Object.ActiveSelf = true;
        bool hasVideo = Engine.Get<AdsManager>()?.IsChallengeBonusDue == true;
        rewardedVideoButton.SetActive(hasVideo);
        if (hasVideo) rewardedVideoButton.SetData(ConstAdsPlacements.ChallengeBonus);
        turnAdsOffButton.ActiveSelf = Engine.Get<AdsManager>()?.CanTurnOffAds == true;
        achievementsButton.ActiveSelf = AchievementsManager.IsUnlocked && !NUFManager.IsNUFFlowActive;
        PlaceSponsor(hasVideo);
        Refresh();
        AnalyticsUtils.SetUIAnalyticsScreenID(Object);
        Get<UIAnalytics>()?.Send();
        if (hasVideo) TrackVideoOffer();
        PlayOpeningAnimation();
    }

    /// Beside "Claim", unless the video has that place.
    void PlaceSponsor(bool hasVideo)
    {
        sponsorGroup.Object.SetParent(hasVideo ? others : buttons);
        sponsorGroup.Object.SiblingIndex = hasVideo ? int.MaxValue : 0;
        others.ActiveSelf = achievementsButton.ActiveSelf || hasVideo && sponsorGroup.Object.ActiveSelf;
    }

    /// Reports to analytics that a video was offered, to compare with how many players watch it.
    void TrackVideoOffer()
    {
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is { } panel)
            EventManager.Invoke(AnalyticsEvent.TrackUI, panel with { InteractionObject = "video_offered" });
    }

    /// Opening animation: the picture of the garden shrinks from the full window into its frame, and then the rewards appear.
    void PlayOpeningAnimation()
    {
        var (room, at) = (Rectangle.Size / photo.Size, photo.AnchoredPosition);
        photo.AnchoredPosition = Vector2.Zero;
        photo.Object.LocalScale = new(MathF.Min(room.X, room.Y));
        var group = detailsColumn.Object.Get<CanvasGroup>()!;
        var (share, shareGroup) = (shareButton.Rectangle!, shareButton.Get<CanvasGroup>()!);
        (ground.Alpha, group.Alpha, shareGroup.Alpha, shareGroup.BlocksPointer) = (0, 0, 0, false);
        share.AnchoredPosition = share.AnchoredPosition with { Y = shareButtonY - ShareButtonRiseHeight };
        new Sequence().With(this)
            .Insert(0, ground.FadeTo(1, FlightSeconds))
            .Insert(0, photo.SlideTo(at, FlightSeconds).Ease(Ease.InOutCubic))
            .Insert(0, photo.Object.ScaleTo(1, FlightSeconds).Ease(Ease.InOutCubic))
            .Insert(FlightSeconds, group.FadeTo(1, FlightSeconds / 2))
            .Insert(FlightSeconds, () => cards.ForEach(static card => card.CountUp()))
            .Insert(ShareButtonDelay, () => shareGroup.BlocksPointer = true)
            .Insert(ShareButtonDelay, shareGroup.FadeTo(1, 0.1))
            .Insert(ShareButtonDelay, share.SlideToY(shareButtonY, 0.5).Ease(Ease.OutBack));
    }

    public void Hide() => Object.ActiveSelf = false;

    /// Lays out the panel. In a wide window everything else stands beside the picture; in a portrait one, a second row of cards makes the picture smaller.
    void Arrange(int rewards)
    {
        var room = Rectangle.Size;
        bool isBeside = room.X > MaxPortraitAspect * room.Y;
        descriptionLabel.Object.ActiveSelf = rewards > 0 && rewards <= (isBeside ? CardsInWideRow : CardsInRow);
        if (isBeside)
        {
            float high = room.Y - 2 * Edge, wide = MathF.Min(high, room.X - Column * Zoom - 3 * Edge), gap = (room.X - wide - Column * Zoom) / 3;
            Place(photo, new(0, 0.5f), new(wide, MathF.Min(high, wide * MaxPictureHeightRatio)), new(gap, 0));
            float free = room.Y - WideHeaderHeight - Edge, tall = MathF.Min(free, high * 0.8f);
            Place(detailsColumn, new(1, 0), new(Column, tall / Zoom), new(-gap, Edge + (free - tall) / 2));
        }
        else
        {
            var size = rewards > CardsInRow ? new Vector2(344, 370) : new(520, 560);
            Place(photo, new(0.5f, 1), size, new(0, -Header));
            Place(detailsColumn, new(0.5f, 0), new(MathF.Min(room.X, 750), room.Y - size.Y - Header - 76), new(0, 56));
        }
        detailsColumn.Object.LocalScale = new(isBeside ? Zoom : 1);
    }

    static void Place(Rectangle part, Vector2 anchor, Vector2 size, Vector2 at)
    {
        part.AnchorMin = part.AnchorMax = part.Pivot = anchor;
        (part.SizeDelta, part.AnchoredPosition) = (size, at);
    }

    // ---- the cards ----

    /// Preloads the pictures of all possible rewards, so that they show at once after submission.
    public static void PreloadImages()
    {
        foreach (int currency in earned)
            if (LineItemUtils.UpdateVisualReward(new(Tollmere.Econ.Table.Currency, currency, 1)).GetLineItemImage() is { Length: > 0 } image)
                ImageLoader.Request(default, image, "");
    }

    public override void Refresh()
    {
        base.Refresh();
        var rewards = GetRewards();
        Arrange(rewards.Count);
        claimRewardButton.Interactable = true;
        cards.ForEach(static card => card.Object.Remove());
        cards.Clear();
        foreach (var one in rewards)
        {
            cards.Add(rewardsContainer.Rectangle!.AddChild(reward));
            cards[^1].SetData(one);
        }
    }

    /// Removes the cards of event tokens, which are worth nothing once their event is over.
    void RemoveTokens()
    {
        foreach (var card in cards.FindAll(static card => card.Type == DesignRewardType.Coop))
        {
            cards.Remove(card);
            card.Object.Remove();
        }
    }

    /// Experience first.
    List<DesignRewardData> GetRewards()
    {
        List<DesignRewardData> rewards = [];
        if (cachedXpDelta > 0)
        {
            var experience = new LineItem(Tollmere.Econ.Table.Currency, Tollmere.Econ.Currency.StoreXP, cachedXpDelta);
            rewards.Add(new(experience, DesignRewardType.Xp, TextFormat.ToCurrencyLabel(experience), StringConstants.Experience));
        }
        foreach (var one in cachedRewards)
            if (ToType(one) is { } type && CanShowCurrency(one, type)) rewards.Add(ToCard(one, type));
        return rewards;
    }

    static DesignRewardData ToCard(LineItem reward, DesignRewardType type)
    {
        var shown = LineItemUtils.UpdateVisualReward(reward);
        string name = TextFormat.ToCurrencyName(shown) ?? "";
        bool isMaxedOut = reward.c == 0;
        string text = isMaxedOut ? string.Format(StringConstants.Nurture.MaxCurrencyName, name) : TextFormat.ToCurrencyLabel(shown);
        // The card keeps the original reward, which the event's counter expects. Only its texts and picture are those of the running event's token.
        return new(reward, type, text, name, isMaxedOut);
    }

    static DesignRewardType? ToType(LineItem reward) => reward.id switch
    {
        Tollmere.Econ.Currency.Coins => DesignRewardType.Coins,
        Tollmere.Econ.Currency.Diamonds => DesignRewardType.Diamonds,
        Tollmere.Econ.Currency.Water => DesignRewardType.Water,
        Tollmere.Econ.Currency.FriendGift => DesignRewardType.FriendGift,
        Tollmere.Econ.Currency.CoopToken1 => DesignRewardType.Coop,
        _ => null,
    };

    bool CanShowCurrency(LineItem reward, DesignRewardType type) => type switch
    {
        DesignRewardType.Water => Engine.Get<NurtureManager>()?.CanShowCurrency(reward, cachedXpDelta) == true,
        DesignRewardType.Coop => Engine.Get<CoopManager>()?.IsEventLive == true,
        DesignRewardType.FriendGift => Engine.Get<ChallengeManager>()?.Gifts is { IsVisible: true },
        _ => true,
    };

    // ---- leaving ----

    /// Claims the rewards, and returns to the challenge feed while they are still flying to their counters.
    public void ClaimRewards() => Claim(Screens.LandingScreen);

    public void FastTransitionToAchievements() => Claim(nameof(ProfileScreen));

    void Claim(string screen)
    {
        if (!claimRewardButton.Interactable) return;
        claimRewardButton.Interactable = false;
        EventManager.Invoke(AudioEvent.OnConfirm);
        foreach (var card in cards.Where(static card => !card.IsClaimed)) card.FlyUp();
        var leaving = new Sequence().Insert(ScreenChangeDelay, () => ChangeScreen(screen));
        EffectsLayerController.Controller?.InitializeAnimation(new EffectsLayerAnimation { Sequence = leaving, PersistOnScreenChange = true }.HurryOnTap());
    }

    /// Opens the next screen, unless the player has already left this one. The claim button is enabled again in case the player comes back.
    void ChangeScreen(string screen)
    {
        EventManager.Invoke(NUFEvent.ExperienceClaimed);
        if (!this.Exists() || CanvasManager.Instance is not { } canvas) return;
        if (!Object.IsActive)
        {
            claimRewardButton.Interactable = true;
            return;
        }
        canvas.ClearScreenStack();
        var flight = Tweens.After(MaxFlightSeconds, static () => Log.LogError("Screen transition sequence timed out"));
        if (EffectsLayerController.Controller is { } effects) effects.Run(effects.InvokeAfterAllAnimations(flight.Kill));
        else flight.Kill();
        Engine.Get<AchievementsManager>()?.LandOnAchievements = screen == nameof(ProfileScreen);
        canvas.Transition(screen, sequence: flight);
    }

    public void OnTurnAdsOffPressed() => Engine.Get<StoreManager>()?.ShowStorePopup();

    public void OnSharePressed()
    {
        EventManager.Invoke(AnalyticsEvent.OnSharingDesignDesignScreen);
        EventManager.Invoke(AudioEvent.OnConfirm);
        string? name = GlobalData.UserData?.Profile?.Name;
        _ = DesignScreenshotManager.Share(new(GlobalData.UserId, name, designData?.ChallengeData.Id ?? 0, ImageKey: imageKey, VideoKey: videoKey));
    }
}
