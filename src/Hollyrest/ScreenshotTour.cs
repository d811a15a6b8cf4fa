using System.Collections;
using System.Diagnostics;
using Kinloft.Common;
using SkiaSharp;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Ads;

namespace Hollyrest;

/// Opens the screens, and the popups for which the player has data, and saves pictures of them together with contact sheets.
static class ScreenshotTour
{
    const int Width = 300, Columns = 6, PicturesPerSheet = 18;

    /// Timeout in seconds for pictures and responses.
    const double TimeoutSeconds = 15;

    static CanvasManager Canvas => CanvasManager.Instance!;
    static FriendUserData? Friendship => Engine.Get<FriendsManager>()?.Friends.FirstOrDefault();
    static ProfileData? Friend => Friendship?.Profile;
    static SeasonPassData? Pass => Engine.Get<SeasonPassManager>()?.RegularSeasonPassData;
    static ClubData? Club => Engine.Get<ClubsManager>()?.MyClubData;
    static CoopTeamData? Team => GlobalData.CoopData?.ActiveTeams.FirstOrDefault();
    static NurtureCollectionData? Collection => Engine.Get<NurtureManager>() is { } nursery && nursery.GetAllCollectionIds() is [var first, ..]
        ? nursery.GetCollectionData(first)
        : null;
    static NurtureData? Plant => Collection?.CMSData is { NurtureIds: [var first, ..] } ? Engine.Get<NurtureManager>()?.GetNurtureData(first) : null;
    static ItemData? Item => GlobalData.GameData?.Items.GetAll().Find(static one => GlobalData.UserData?.Inventory?.GetCount(Table.Item, one.Id) > 0);
    static StoreItemData? Bundle =>
        Engine.Get<StoreManager>()?.GetCompositeStore(GameConstants.StoreValues.MainShop).Items.MaxBy(static one => one.Rewards.Count);
    static List<LineItem> Welcome => [new(Table.Currency, Currency.Diamonds, 12_500), new(Table.Currency, Currency.Coins, 35_000)];
    static int Box => GlobalData.GameData?.SeedPackBoxes.GetAll().FirstOrDefault()?.Id ?? 0;

    static readonly (string Name, Action Open)[] stops =
    [
        ("feed", Show<ChallengeFeedScreen>),
        ("voting", Show<VotePreScreen>),
        ("best gardens", static () => Link("LeaderboardsScreen?target=Title")),
        ("somebody", static () => FriendsManager.GoToProfileScreen(Friend?.UserId ?? GlobalData.UserId)),
        ("friends", static () => Link("LeaderboardsScreen?target=FriendsList")),
        ("nursery", Show<NurseryScreen>),
        ("club", static () => Link("LeaderboardsScreen?target=Clubs")),
        ("profile", Show<ProfileScreen>),
        ("titles", static () => Canvas.TopScreen?.Below<ProfileLayout>()?.OnTitlePressed()),
        Popup<SettingsPopup>(),
        Popup<UsernamePopup>(),
        Popup<UploadPhotoPopup>(),
        Popup<AchievementsPopup>(),
        Popup<DeleteAccountPopup>(),
        Popup<SignInPopup>(static () => new SignInPopupData()),
        ("store", static () => Engine.Get<StoreManager>()?.ShowStorePopup()),
        Popup<BundleInfoPopup>(static () => Bundle is { } bundle ? new BundleInfoPopupData { StoreItemData = bundle } : null),
        ("levels", static () => UserLevelManager.ShowProgressionPopup()),
        ("daily gift", static () => Link(nameof(LoginRewardPopup))),
        Popup<Tollmere.Ads.RvBonusPopup>(static () => new Tollmere.Ads.RvBonusPopup.Data(ConstAdsPlacements.DailyBonus)),
        ("offer", static () => Link(nameof(EndlessOfferPopup))),
        Popup<SeasonPassPopup>(static () => Pass),
        Popup<SeasonPassInfoPopupV2>(static () => Pass),
        Popup<NurtureCollectionPopup>(static () => Collection),
        Popup<NurtureGrowPopup>(static () => Collection),
        Popup<NurtureRegionCompletionPopup>(static () => Collection),
        Popup<SeedPackBoxInformationPopup>(static () => Box),
        Popup<SeedPackBoxProbabilityPopup>(static () => Box),
        Popup<WelcomeCollectionsPopup>(),
        Popup<NurtureRequestExplanationPopup>(),
        Popup<NurtureGotRequestedSeedPackPopup>(static () => Plant?.Id),
        Popup<NurtureRequestExpiredPopup>(static () => Plant),
        PopupAboutSeeds<NurtureSendSeedPackConfirmationPopup>(static (plant, friend) => new NurtureSendSeedPackConfirmationPopup.Data(plant, 1, friend, null)),
        PopupAboutSeeds<NurtureSendSeedPackSuccessfulPopup>(static (plant, friend) => new NurtureSendSeedPackSuccessfulPopup.Data(plant, 1, friend)),
        PopupAboutSeeds<NurtureSeedPackRequestTimedOutPopup>(static (plant, friend) => new NurtureSeedPackRequestTimedOutPopup.Data(plant, friend)),
        Popup<ItemDetailsPopup>(static () => Item),
        Popup<FriendsWelcomePopup>(),
        Popup<FriendsPendingInvitesPopup>(),
        ("search", static () => FriendsManager.OpenSearchPopup(clearOnOpen: true)),
        Popup<InviteFriendsPopup>(),
        Popup<FriendRequestAcceptedPopup>(static () => Friend is { } friend ? new FriendRequestAcceptedPopup.Data(friend, IsAccepting: false) : null),
        Popup<FriendsRemovePopup>(static () => Friend is { } friend ? new FriendsRemovePopup.Data(friend.UserId, ShowReportOption: true) : null),
        Popup<ReportUserPopup>(static () => Friend?.UserId),
        Popup<FriendsHelpedPopup>(static () => Friend is { } friend ? new FriendsHelpedData(80, [friend]) : null),
        Popup<ClubsInfoPopup>(),
        Popup<ClubsWelcomePopup>(static () => Club),
        Popup<ClubsLeavePopup>(static () => Club),
        ("gifts", static () => Engine.Get<GiftingManager>()?.OpenGiftingGiftsPopup()), Popup<GiftingWheelSpunPopup>(),
        Popup<CoopWelcomePopup>(static () => GlobalData.CoopData),
        Popup<CoopInfoPopup>(),
        Popup<CoopGrandPrizeInfoPopup>(),
        Popup<CoopInviteUsersPopup>(),
        Popup<CoopTeamProgressPopup>(static () => Team),
        Popup<CoopTeamProgressRewardPopup>(static () => Team),
        Popup<CoopLevelUpPopup>(static () => Team),
        Popup<VotingWelcomePopup>(),
        Popup<SeriesIntroPopup>(),
        Popup<RateAppPopup>(static () => ""),
        Popup<InitialCommoditiesPopup>(static () => Welcome),
        ("design", static () => _ = Engine.Get<DesignManager>()?.TryEnterChallenge(GlobalData.GameData?.Challenges.GetAll().Find(ChallengeUtils.IsOpenToPlay))),
    ];

    /// Opens a screen as its tab in the footer does.
    static void Show<T>() where T : Panel
    {
        Canvas.ClearScreenStack();
        Canvas.Transition<T>();
    }

    static (string, Action) Popup<T>() where T : Panel => (typeof(T).Name, static () => Canvas.OpenPopup<T>());

    static (string, Action) Popup<T>(Func<object?> data) where T : Panel => (typeof(T).Name, () => { if (data() is { } found) Canvas.OpenPopup<T>(found); });

    static (string, Action) PopupAboutSeeds<T>(Func<int, FriendUserData, object> data) where T : Panel =>
        Popup<T>(() => Plant is { } plant && Friendship is { } friend ? data(plant.Id, friend) : null);

    static void Link(string way) => Engine.Get<LinkManager>()?.HandleLink(LinkData.UriPrefix + way);

    /// Takes the folder for the pictures, optionally followed by " only " and the names of some stops, separated by commas.
    public static IEnumerator Show(string where, Func<bool> isMoving)
    {
        string folder = where.Split(" only ")[0];
        string[] wanted = where[folder.Length..].Replace(" only ", "").Split(", ", StringSplitOptions.RemoveEmptyEntries);
        Directory.CreateDirectory(folder);
        List<(string Name, string File)> seen = [];
        // This tooltip would cover the screen until somebody taps.
        Engine.Get<FriendsManager>()?.IsCoopToFriendToolTipSeen = true;
        foreach (var (name, open) in stops.Where(stop => wanted.Length == 0 || wanted.Contains(stop.Name)))
        {
            Canvas.ClearPopupStack();
            while (Canvas.TopPopup is not null) yield return null;
            var (before, screen) = (CanvasManager.Top, Canvas.TopScreen);
            long opened = Stopwatch.GetTimestamp(), frame = opened, arrived = opened;
            var longest = TimeSpan.Zero;
            open();
            double end = Loop.UnscaledNow + TimeoutSeconds;
            while (CanvasManager.Top == before && Loop.UnscaledNow < end - TimeoutSeconds + 3) yield return Next();
            // The first stop may already be open.
            if (CanvasManager.Top == before && seen.Count > 0)
            {
                Output.Info($"tour: nothing to show for {name}");
                continue;
            }
            for (double still = Loop.UnscaledNow + 1.5; Loop.UnscaledNow < still && Loop.UnscaledNow < end;)
            {
                yield return Next();
                // Some screens greet first-time visitors with a popup.
                bool isGreeting = Canvas.TopScreen != screen && Canvas.TopPopup is not null;
                if (isGreeting) Canvas.ClearPopupStack();
                if (isGreeting || isMoving()) (still, arrived) = (Loop.UnscaledNow + 1.5, frame);
            }
            double waited = Stopwatch.GetElapsedTime(opened, arrived).TotalMilliseconds;
            Output.Info($"tour: {name} was there after {waited:0} ms, and no frame took more than {longest.TotalMilliseconds:0} ms");
            foreach (string text in FindTruncatedTexts()) Output.Info($"tour: {name} has no room for \"{text}\"");
            string file = Path.Combine(folder, $"{seen.Count + 1:00} {name}.png");
            File.Delete(file);
            Window.Save(file);
            while (!File.Exists(file)) yield return null;
            seen.Add((name, file));

            object? Next()
            {
                long now = Stopwatch.GetTimestamp();
                var took = Stopwatch.GetElapsedTime(frame, now);
                (frame, longest) = (now, took > longest ? took : longest);
                return null;
            }
        }
        foreach (var (sheet, pictures) in seen.Chunk(PicturesPerSheet).Index()) Save(Path.Combine(folder, $"sheet {sheet + 1}.png"), pictures);
    }

    static IEnumerable<string> FindTruncatedTexts() =>
        CanvasManager.Top?.AllBelow<Label>().Where(static label => label.IsTruncated).Select(static label => label.PlainText).Distinct() ?? [];

    static void Save(string file, (string Name, string File)[] pictures)
    {
        ContactSheet? sheet = null;
        List<SKBitmap> small = [];
        foreach (var (name, path) in pictures)
        {
            using var whole = SKBitmap.Decode(path);
            int height = whole.Height * Width / whole.Width;
            sheet ??= new(Width, height, Columns);
            small.Add(whole.Resize(new SKImageInfo(Width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)));
            sheet.Add(name, small[^1]);
        }
        sheet?.Save(file);
        small.ForEach(static one => one.Dispose());
    }
}
