using Hollyrest;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Friends;
using Currency = Tollmere.Econ.Currency;

/// Taps that need the server while it can't be reached: the game says so at once, doesn't block the player, and loses nothing that the player owns.
public sealed class ConnectionLossTests : PlayingTest
{
    const int Seed = 1001, Experience = 11;
    const double Patience = 2;

    static readonly int neighbour = Neighbour.All[7].Id, stranger = Neighbour.All[9].Id;

    /// An action that needs the server: its route, the way to its button, and the tap.
    sealed record ServerAction(string What, string Route, Action<ConnectionLossTests> Open, Action Tap);

    /// Actions by group. One player tries all of a group.
    static readonly Dictionary<string, ServerAction[]> actions = new()
    {
        ["presents"] =
        [
            new("a stone of an offer", "endless-offer/claim", static _ =>
            {
                Complete(Engine.Get<EndlessOfferManager>()!.FetchProgress());
                Canvas.OpenPopup<EndlessOfferPopup>(Engine.Get<EndlessOfferManager>()!.GetVisibleEndlessOffers()[0]);
            }, static () => Tap("FREE")),
            new("the big present", "login-rewards/claim", static _ =>
            {
                var gifts = Engine.Get<LoginRewardManager>()!;
                if (gifts.MonthlyRewardData is { IsClaimable: false } month) Complete(LoginRewardServices.DebugSetProgress(month.TrackId, 29));
                Complete(gifts.FetchProgress());
                gifts.ShowPopup(null);
                Until(static () => Canvas.TopPopup?.Get<LoginRewardDailyAnimation>() is { IsOpeningPresent: true, IsPlaying: false });
            }, static () => Tap("openPresent")),
            new("a step of the pass", "season-pass/claim", static _ =>
            {
                var passes = Engine.Get<SeasonPassManager>()!;
                Complete(SeasonPassServices.SetDebugProgress([passes.RegularSeasonPassData![0].Id], 6));
                Complete(passes.FetchProgress());
                NUFManager.SaveFlag("seasonPassNUFTutorialPopupShown", true);
                Canvas.OpenPopup<SeasonPassPopup>(passes.RegularSeasonPassData);
            }, static () => Tap(StringConstants.Claim)),
            new("a tree", "one-tree-planted/claim", static test =>
            {
                if (Inventory.GetCount(Table.Currency, Currency.Trees) == 0) test.Own($"1_{Currency.Trees}", 1);
                Complete(Engine.Get<OTPManager>()!.UpdateTrees());
                Until(static () => Canvas.IsTopPopup<OneTreePlantedPurchasePopup>());
            }, static () => Tap("Confirm")),
            new("a letter's present", "read-and-claim", static _ => Show<MessagePanel>(FindLetter()), static () => Tap(StringConstants.Claim)),
            new("a team's level", "coop-event/claim", static test =>
            {
                var fair = Engine.Get<CoopManager>()!;
                test.GoToFair();
                if (!fair.Data![0]!.IsClaimable) Answer(CoopServices.DebugSetTeamProgress(fair.Data[0]!.Id, 10, resetRewards: false, dropTeam: false));
                Complete(fair.FetchProgress());
                fair.OpenCoopTeamProgressPopup(fair.Data[0]!);
            }, static () => Tap("claimButton")),
        ],
        ["plants"] =
        [
            new("a seed to plant", "/start", static test => test.OpenCollection(static tile => tile.OnGrowTapped()), static () => Tap(StringConstants.Yes)),
            new("a seed of a collection", "/collection/", static test =>
            {
                test.OpenCollection(static _ => { });
                Canvas.OpenPopup<NurtureGrowPopup>(Engine.Get<NurtureManager>()!.GetCollectionData(1));
            }, static () => Tap(StringConstants.Continue)),
            new("the prize of a region", "collection/claim", static _ =>
            {
                var nursery = Engine.Get<NurtureManager>()!;
                Answer(NurtureServices.DebugCompleteCollections(1));
                Complete(nursery.FetchProgress());
                Canvas.OpenPopup<NurtureRegionCompletionPopup>(nursery.GetCollectionData(1));
            }, static () => Tap(StringConstants.Claim)),
            new("to know what is in a box", "rarity-probabilities", static _ => { }, static () => Canvas.OpenPopup<SeedPackBoxProbabilityPopup>(1001)),
            new("water for a plant", "/grow", static test =>
            {
                var nursery = Engine.Get<NurtureManager>()!;
                test.Own($"1_{Currency.Water}", 5);
                if (nursery.InProgressCount == 0)
                {
                    test.Own($"6_{Seed}", 1);
                    Complete(nursery.TryStartNurture(Seed));
                }
                Canvas.ClearPopupStack();
                test.OpenCollection(static _ => { });
            }, static () => Growing.OnGrowTapped()),
        ],
        ["people and letters"] =
        [
            new("not to be somebody's friend", "friends/reply-invite", static test =>
            {
                test.BeAsked();
                Canvas.OpenPopup<FriendDeclinePopup>((Friends.Pending[0].Profile!, 0));
            }, static () => Tap("declineButton")),
            new("to be a friend no longer", "friends/remove", static _ =>
            {
                Answer(FriendsServices.DebugFriendship());
                Complete(Friends.UpdateFriends());
                Canvas.OpenPopup<FriendsRemovePopup>(new FriendsRemovePopup.Data(Friends.Friends[0].Profile!.UserId, ShowReportOption: false));
            }, static () => Tap("removeButton")),
            new("to ask somebody", "friends/send-invite", static _ =>
            {
                Complete(Friends.UpdateFriends());
                Show<ProfileScreen>(stranger);
                Until(static () => UiLocator.Find(StringConstants.Friends.AddFriend) is not null);
            }, static () => Tap(StringConstants.Friends.AddFriend)),
            new("to ask no longer", "friends/delete-invite", static _ =>
            {
                Complete(Friends.InviteFriend(stranger, 0, InviteSource.Search));
                Canvas.OpenPopup<FriendsRetractInvitePopup>((new FriendUserData(new ProfileData { UserId = stranger }), 0));
            }, static () => Tap("unsendButton")),
            new("a title", "verrow-user/me", static test =>
            {
                var title = GlobalData.GameData!.UserTitles.GetAll()[0];
                if (Inventory.GetCount(Table.Title, title.Id) == 0) test.Own($"4_{title.Id}", 1);
                Canvas.OpenPopup<SelectTitlePopup>(new List<UserTitleData> { title });
                Tap(title.Name);
            }, static () => Tap(StringConstants.Confirm)),
            new("another's garden", "entry/get-entries", static _ => { },
                static () => _ = Engine.Get<ChallengeManager>()!.FetchEntryDetails(["1_challenges_1"])),
            new("a letter to throw away", "me/inbox/", static _ =>
            {
                Show<ProfileScreen>().Object.Below<Selector>()!.PressTab(1);
                Canvas.OpenPopup<DeleteMessagePopup>(FindLetter());
            }, static () => Tap("Delete")),
            new("a gift from Hollyrest", "gifting/v1/nuf/claim", static _ =>
            {
                Answer(FriendsServices.DebugFriendship());
                Complete(Engine.Get<GiftingManager>()!.FetchStatus());
                Engine.Get<GiftingManager>()!.OpenGiftingGiftsPopup();
            }, static () => Tap(StringConstants.Gifting.ClaimGift)),
            // A popup announces the new friend a little later, so this action comes last.
            new("to be somebody's friend", "friends/reply-invite", static test => test.BeAsked(), static () => Tap(StringConstants.Accept)),
        ],
    };

    readonly BadLine line;

    static FriendsManager Friends => Engine.Get<FriendsManager>()!;
    static Component Cross => Canvas.TopPopup!.AllBelow<Button>().First(static button => DimPanel.IsCloseButton(button.Object));
    static NurtureThumbnailLayout Growing => Canvas.TopPopup!.AllBelow<NurtureThumbnailLayout>().First(static tile => tile.CanGrow());
    static MailData FindLetter() =>
        new MailData().Set(Answer(Engine.Get<MailManager>()!.FetchMail(null, 0))!.Inbox!.First(static letter => letter.TemplateId == Letter.Welcome.Id));

    public ConnectionLossTests()
    {
        // Popups for new levels would keep interrupting, so the game restarts at its new level.
        Answer(UserServices.SetLevel(8));
        line = BeginOnBadLine();
        UntilQuiet();
    }

    void OpenCollection(Action<NurtureThumbnailLayout> tap)
    {
        var nursery = Engine.Get<NurtureManager>()!;
        if (nursery.InProgressCount == 0) Own($"6_{Seed}", 1);
        Complete(nursery.Load());
        Canvas.OpenPopup<NurtureCollectionPopup>(nursery.GetCollectionData(1));
        Until(static () => Canvas.TopPopup?.Get<NurtureCollectionPopup>() is { IsAnimating: false } popup
            && popup.Object.AllBelow<NurtureThumbnailLayout>().Any(static tile => tile.CanGrow()));
        tap(Growing);
    }

    void BeAsked()
    {
        Answer(FriendsServices.RemoveAllFriends());
        InDatabase(data => data.Run($"""
            INSERT OR REPLACE INTO FriendRequests (Inviter, Invited, Time, Source)
            VALUES ({neighbour}, {AuthServices.UserId}, {Server.Clock.Now}, 1)
            """));
        _ = Friends.RefreshPending(true);
        // Overlapping requests: the game may be fetching the list itself, and that response counts.
        Until(static () => Friends.Pending.Count > 0);
        Friends.OpenPendingRequestsPopup();
    }

    void GoToFair()
    {
        var fair = Engine.Get<CoopManager>()!;
        if (fair is { IsEventLive: true, Data.TeamCount: > 0 }) return;
        var next = Fair.Get(Fair.Of(Loop.UtcNow).Id + 1);
        Loop.UtcNow = next.From.AddHours(3);
        Until(() => fair.IsEventLive && fair.Data?.Id == next.Id);
        Answer(CoopServices.DebugInvite());
        Complete(fair.FetchProgress());
        UntilQuiet();
    }

    /// Closes popups with the back button, which does nothing where the game blocks the player.
    static void UntilQuiet() => Until(static () =>
    {
        if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false }) InputManager.OnBackPressed();
        return !Canvas.HasOpenOrQueuedPopup && !Canvas.Layers.GlobalInputBlocker.ActiveSelf;
    }, "the player gets out of everything that is open");

    /// Waits for the daily gift, which the game claims by itself at its start.
    static void UntilFetched() => Until(static () => Engine.Get<LoginRewardManager>()!.DailyRewardData is { RewardTrackData.Progress: > 0 });

    /// Taps, and waits until the game reports the failed call.
    void TapInVain(ServerAction action)
    {
        TakeErrors();
        action.Tap();
        Until(() => TakeErrors().Exists(error => error.Contains(action.Route)), $"the game has waited in vain for {action.What}");
    }

    /// Commodities whose balance on the server differs from what the game shows.
    IEnumerable<LineItem> Differences()
    {
        var owned = InDatabase(static data => data.All(
            $"SELECT Commodity, Quantity FROM Balances WHERE Player = {AuthServices.UserId}",
            static row => new LineItem(row.GetString(0), row.GetInt64(1))));
        return owned.Where(static one => one.c != Shown(one));

        static long Shown(LineItem one) =>
            one is { t: Table.Currency, id: Experience } ? GlobalData.UserData!.Profile!.PlayerXpState!.Xp : Inventory.GetCount(one);
    }

    public static TheoryData<string> Rows => [.. actions.Keys];

    [Theory]
    [MemberData(nameof(Rows))]
    public void Whoever_taps_reads_why_nothing_happens_and_loses_nothing(string row)
    {
        foreach (var action in actions[row])
        {
            action.Open(this);
            line.IsDown = true;
            TapInVain(action);
            double told = Loop.UnscaledNow + Patience;
            Until(() => Canvas.ErrorPopupCount > 0 || Loop.UnscaledNow > told);
            Assert.True(PopupText.Contains(StringConstants.Errors.ConnectionRequiredTitle), $"Whoever wants {action.What} reads \"{PopupText}\"");
            UntilQuiet();
            line.IsDown = false;

            // Lost response: this time the server does run the action.
            action.Open(this);
            line.DropsResponsesOf = action.Route;
            TapInVain(action);
            line.DropsResponsesOf = null;
            UntilQuiet();
            Until(() => !Differences().Any(), $"whoever has wanted {action.What} has what the server has booked");
        }
        TakeErrors();
    }

    [Fact]
    public void The_big_present_can_be_left_without_a_line_and_leaves_when_only_the_answer_was_lost()
    {
        var present = actions["presents"].First(static action => action.Route == "login-rewards/claim");
        UntilFetched();
        foreach (bool isGiven in (bool[])[false, true])
        {
            present.Open(this);
            line.IsDown = !isGiven;
            line.DropsResponsesOf = isGiven ? present.Route : null;
            TapInVain(present);
            Until(static () => Canvas.ErrorPopupCount > 0);
            // The error popup must not lie in the dimmed area behind the present, so the present is lowered.
            Until(static () => !IsPresentInFront);
            Tap(StringConstants.Ok);
            if (!isGiven)
            {
                Until(static () => IsPresentInFront);
                Tap(Cross);
            }
            Until(static () =>
            {
                // The seeds in the present are granted all the same, and their popup opens.
                if (Canvas.TopPopup?.Get<NurtureSeedPackBoxPopup>() is { IsAnimating: false } seeds) seeds.OnClosePressed();
                return !Canvas.HasOpenPopupOfType<LoginRewardPopup>();
            });
            line.IsDown = false;
            UntilQuiet();
        }
        Until(() => !Differences().Any());
        TakeErrors();
    }

    static bool IsPresentInFront => Scene.All<LoginRewardGiftBox>().Single().Object.Above<ContentRaiser>()!.IsRaised;

    [Fact]
    public void A_gift_of_the_day_that_nobody_has_heard_of_comes_down_once_there_is_a_line()
    {
        var gifts = Engine.Get<LoginRewardManager>()!;
        UntilFetched();
        Server.Clock.Offset += TimeSpan.FromDays(1);
        Complete(gifts.FetchProgress());
        Assert.True(gifts.DailyRewardData is { IsClaimable: true });
        line.IsDown = true;
        gifts.ShowPopup(null);
        Until(() => TakeErrors().Exists(static error => error.Contains("login-rewards/claim")));
        line.IsDown = false;
        Until(() => gifts.DailyRewardData is { IsClaimable: false });
        Until(static () => Canvas.TopPopup?.Get<LoginRewardPopup>() is { IsAnimating: false } popup
            && popup.Items.Exists(static day => day.LoginRewardItemData!.IsComplete));
        TakeErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_next_gift_comes_down_by_itself_also_when_midnight_strikes_under_the_last_one(bool opensAgain)
    {
        var gifts = Engine.Get<LoginRewardManager>()!;
        UntilFetched();
        Until(static () => !IsCalling);
        int given = gifts.DailyRewardData!.RewardTrackData.Progress;
        Server.Clock.Offset += TimeSpan.FromDays(1);
        Complete(gifts.FetchProgress());
        line.DelaysResponseOnce = "login-rewards/claim";
        gifts.ShowPopup(null);
        Until(() => line.DelaysResponseOnce is null);
        Server.Clock.Offset += TimeSpan.FromDays(1);
        if (opensAgain) gifts.ShowPopup(null);
        line.LetGo();
        Until(() => gifts.DailyRewardData is { IsClaimable: false, RewardTrackData.Progress: var progress } && progress == given + 2);
    }

    [Fact]
    public void A_gift_of_the_day_stays_also_when_an_answer_of_yesterday_comes_after_it()
    {
        var gifts = Engine.Get<LoginRewardManager>()!;
        UntilFetched();
        Until(static () => !IsCalling);
        line.DelaysResponseOnce = "login-rewards/status";
        var yesterday = gifts.FetchProgress();
        Until(() => line.DelaysResponseOnce is null);
        Server.Clock.Offset += TimeSpan.FromDays(1);
        Complete(gifts.FetchProgress());
        line.LetGo();
        Complete(yesterday);
        Assert.True(gifts.DailyRewardData is { IsClaimable: true });
    }

    [Fact]
    public void The_stones_show_how_far_the_player_is_when_he_hears_of_it_late()
    {
        actions["presents"][0].Open(this);
        var offer = Engine.Get<EndlessOfferManager>()!.GetVisibleEndlessOffers()[0];
        int before = offer.NextReward;
        line.DropsResponsesOf = "endless-offer/";
        TapInVain(actions["presents"][0]);
        Until(static () => Canvas.ErrorPopupCount > 0);
        Tap(StringConstants.Ok);
        Assert.Equal(before, offer.NextReward);
        line.DropsResponsesOf = null;
        Until(() => offer.NextReward != before);
        Until(() => Canvas.TopPopup?.Below<EndlessOfferItemLayout>() is { CanClaim: true });
        // The banner on the feed below shows the next rewards, too.
        Until(() => Canvas.TopScreen!.Below<EndlessOfferBannerLayout>()?.Object.AllBelow<EndlessOfferRewardLayout>()
            .Select(static one => one.Data).SequenceEqual(offer.NextRewards.Cast<object?>()) == true);
        TakeErrors();
    }

    [Fact]
    public void A_report_arrives_also_when_it_was_sent_without_a_line()
    {
        line.IsDown = true;
        Canvas.OpenPopup<ReportUserPopup>(neighbour);
        Until(static () => Canvas.TopPopup?.Get<ReportUserPopup>() is { IsAnimating: false });
        Tap(Canvas.TopPopup!.Below<Checkbox>()!);
        Tap("reportButton");
        Tap("closeButton");
        Until(() => Canvas.PopupCount == 0 && TakeErrors().Exists(static error => error.Contains("verrow-user/report")));
        line.IsDown = false;
        Until(() => InDatabase(static data => data.Any($"SELECT 1 FROM Reports WHERE Player = {neighbour}")));
        TakeErrors();
    }

    [Fact]
    public void After_a_first_gift_whose_answer_was_lost_friends_can_give_something()
    {
        var gifts = Engine.Get<GiftingManager>()!;
        int friend = Answer(FriendsServices.DebugFriendship()).Data!.Profile!.Id;
        Complete(gifts.FetchStatus());
        (line.DropsResponsesOf, line.DropsOnce) = ("gifting/v1/nuf/claim", true);
        Assert.False(Answer(gifts.OpenGift(gifts.Data!.Friends.Single())));
        Until(() => gifts.Data.Friends.SingleOrDefault()?.ProfileData.UserId == friend);
        TakeErrors();
    }

    [Fact]
    public void Whoever_buys_while_the_server_is_closed_reads_why()
    {
        Canvas.ErrorMessage(Tollmere.ErrorMessages.ErrorMessages.PictureUnreadable);
        Server.Controls.MaintenanceMessage = "Back at noon.";
        for (int purchase = 0; purchase < 2; purchase++)
        {
            var item = GlobalData.GameData!.Items.GetAll().First(static item => item.CanPurchase() && Inventory.Has(item.Costs));
            var bought = Engine.Get<StoreManager>()!.BuyItem(item);
            Until(() => bought.IsCompleted);
            Until(static () => Canvas.ErrorPopupCount > 0);
            // The error popup that was open before comes first.
            if (purchase == 0) Tap(StringConstants.Ok);
            Until(static () => PopupText.Contains("Back at noon."));
            Assert.Equal(1, Canvas.ErrorPopupCount);
            // Double tap protection: a button that has just appeared under the finger ignores a tap right away.
            Frames(40);
            Tap(StringConstants.Ok);
            Until(static () => Canvas.PopupCount == 0);
        }
        Server.Controls.MaintenanceMessage = null;
        TakeErrors();
    }

    [Fact]
    public void Whoever_gets_no_garden_from_a_closed_server_reads_why_for_as_long_as_that_is_so()
    {
        Server.Controls.MaintenanceMessage = "Back at noon.";
        ErrorUtils.HandleFailure(new HttpRequestException(null, null, (System.Net.HttpStatusCode)569));
        Until(static () => PopupText.Contains("Back at noon."));
        // Other calls may have reported the maintenance before the one that asks for its reason.
        Answer(ConnectionManager.PingServer());
        Server.Controls.MaintenanceMessage = null;
        Until(static () => Canvas.PopupCount == 0);
        TakeErrors();
    }

    [Fact]
    public void Pictures_that_a_closed_server_kept_back_come_once_it_is_open()
    {
        ImageLoader.Request = static (_, address, _) =>
        {
            var package = PackageCreator.CreateAssetPackage(PackageCreator.ConvertAssetToPath(address), null);
            _ = package.Load();
            return package;
        };
        Server.Controls.MaintenanceMessage = "Back at noon.";
        var picture = Templates.Parse("<Image><With><ImageLoader/></With></Image>")!.Copy(Canvas.TopScreen).Get<ImageLoader>()!;
        picture.SetData(GlobalData.GameData!.Items.GetAll()[0].Thumbnail);
        Until(static () => PopupText.Contains("Back at noon."));
        Assert.False(picture.HasImage);
        Server.Controls.MaintenanceMessage = null;
        Until(() => picture.HasImage);
        TakeErrors();
    }

    [Fact]
    public void What_a_closed_server_kept_back_stands_in_the_garden_once_it_is_open()
    {
        Complete(Engine.Get<ChallengeManager>()!.TryEnterChallenge(ChallengeUtils.GetLive().First(static one => one.LevelLock <= GlobalData.Level)));
        Until(static () => Canvas.TopScreen?.Get<DesignScreen>() is { IsAnimating: false });
        var manager = Engine.Get<DesignManager>()!;
        var slot = manager.DesignData!.SceneData.Spawners.First(slot =>
            slot.ShowIcon && manager.GetFittingItems(slot).Exists(static item => item.CanPurchase()));
        manager.SelectSpawner(slot, doubleTap: false, logUndo: true);
        Until(static () => Canvas.TopScreen!.Below<ItemButton>() is not null);
        Server.Controls.MaintenanceMessage = "Back at noon.";
        Answer(UserServices.GetWallet());
        Until(static () => PopupText.Contains("Back at noon."));
        Tap(StringConstants.Ok);
        // Some items are already cached, because a prepared video shows them.
        Tap(Canvas.TopScreen!.AllBelow<ItemButton>().First(static thing =>
            !PackageCreator.CreateAssetPackage(PackageCreator.ConvertAssetToPath(thing.ItemData!.Prefab!), null).IsCachedOnDisk));
        Until(() => slot.HasAssetLoadingError);
        Assert.Null(slot.Instance);
        Server.Controls.MaintenanceMessage = null;
        Until(() => slot.Instance is not null);
        TakeErrors();
    }

    public override void Dispose()
    {
        line.Dispose();
        base.Dispose();
    }
}
