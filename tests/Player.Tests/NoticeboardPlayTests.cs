using Hollyrest;
using Hollyrest.Backend.Ads;
using Hollyrest.Backend.Content;
using Stage;
using Tollmere.Ads;
using Verrow.Common.Ads;
using Verrow.Common.Constants;

/// Tests the noticeboard, where players earn diamonds for small tasks in the game.
public class NoticeboardPlayTests : PlayingTest
{
    static void Vote()
    {
        var entries = Answer(VoteServices.GetVotingPairs()).Data!.Entries!.ConvertAll(static dto => new EntryResultData().Set(dto));
        Assert.Null(Answer(VoteServices.SubmitVotes(entries, [.. entries.Chunk(2).Select(static pair => pair[0])])).Error);
    }

    static void UntilBoard() => Until(static () => Canvas.TopPopup?.Get<NoticeboardPopup>() is { IsAnimating: false });

    static void OpenFromStore()
    {
        Until(static () => AdsManager.IsOfferReady(ConstAdsPlacements.StoreOfferWall), "there is a noticeboard");
        Engine.Get<StoreManager>()!.ShowStorePopup();
        Until(static () => Canvas.TopPopup?.Get<StorePopup>() is { IsAnimating: false });
        Tap("Free");
        Tap(StoreUtils.IsOfferWallSale(new() { Id = StoreUtils.OfferWall }) ? StringConstants.Ads.CompleteOffersSale : StringConstants.Ads.CompleteOffers);
        UntilBoard();
    }

    [Fact]
    public void A_note_leads_on_also_while_a_lesson_waits_for_the_feed()
    {
        ReachLevel(WishRoutes.MinLevel);
        DismissLevelUps();
        Until(static () => Engine.Get<NUFManager>()!.IsLoaded);
        NUFManager.SaveFlag("finishedNUFOnRails", true);
        OpenFromStore();
        NUFManager.SetDisableNUF(false);
        Engine.Get<NUFManager>()!.StartFlow("NUFFirstAchievement", force: true);
        Tap($"{Wish.Of(Server.Clock.Now.Date)[0].Name}");
        Until(static () => Canvas.IsTopScreen<VotePreScreen>());
    }

    [Fact]
    public void A_note_leads_to_where_its_wish_is_granted_and_then_to_the_diamonds()
    {
        ReachLevel(WishRoutes.MinLevel);
        DismissLevelUps();
        // The store replaces the open popup.
        Canvas.OpenPopup<AchievementsPopup>();
        OpenFromStore();
        var wish = Wish.Of(Server.Clock.Now.Date)[0];
        Tap($"{wish.Name}");
        Until(static () => Canvas.IsTopScreen<VotePreScreen>());
        Frames(60);
        Assert.Equal(0, Canvas.PopupCount);

        while (Answer(Noticeboard.Prepare()) is Noticeboard { Wishes: [{ State: WishState.Open }, ..] }) Vote();
        Engine.Get<LinkManager>()!.HandleLink(LinkData.UriPrefix + "offerwall");
        UntilBoard();
        Until(static () => PopupText.Contains(StringConstants.Noticeboard.Granted));
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        Until(static () => PopupText.Contains(StringConstants.Ads.OfferWallEarnedTitle));
        Assert.Equal(GameConstants.Colors.TextDefaultDarkBlue, Canvas.TopPopup!.Below<GenericButton>()!.Bg.Color);
        Tap(StringConstants.Ok);

        // The letter with the reward has arrived, so the game doesn't announce it any more.
        Until(static () => AdsManager.IsOfferReady(ConstAdsPlacements.StoreOfferWall) && Canvas.PopupCount == 0);
        Engine.Get<LinkManager>()!.HandleLink(LinkData.UriPrefix + "offerwall");
        UntilBoard();
        Until(static () => PopupText.Contains(StringConstants.Noticeboard.Thanked));
        Tap($"{wish.Name}");
        Until(static () => Canvas is { PopupCount: 0 } && Canvas.IsTopScreen<ProfileScreen>());
        int before = Diamonds;
        Tap($"{wish.ThanksOn(Server.Clock.Now.Date).Subject}");
        Tap(StringConstants.Claim);
        Until(() => Diamonds == before + wish.Reward(BonusWeekend.IsOn(Server.Clock.Now.Date)).Quantity);

        Assert.Equal(2, ListEvents("sys.ad_clicked").Count);
    }

    /// Offers are loaded again after a restart, because the next player may have another language or be too new for the noticeboard.
    [Fact]
    public void What_was_ready_before_a_restart_is_made_anew()
    {
        ReachLevel(WishRoutes.MinLevel);
        Until(IsAllReady);
        EventManager.Invoke(EngineEvent.Restart);
        Until(static () => !Engine.IsRunning);
        Assert.False(AdsManager.IsOfferReady(ConstAdsPlacements.StoreOfferWall));
        Arrive();
        Until(IsAllReady);

        static bool IsAllReady() =>
            AdsManager.IsOfferReady(ConstAdsPlacements.StoreOfferWall) && Engine.Get<AdsManager>()!.IsAdsReady(ConstAdsPlacements.StoreVideo);
    }

    [Fact]
    public void The_board_is_there_for_who_comes_by_a_link_and_for_who_comes_back_however_slow_the_server_is()
    {
        ReachLevel(WishRoutes.MinLevel);
        DismissLevelUps();
        End();
        Links.Open(LinkData.UriPrefix + "offerwall");
        using var line = BeginOnBadLine();
        Until(static () => Canvas.HasOpenPopupOfType<NoticeboardPopup>());
        DismissLevelUps();

        Engine.Get<LinkManager>()!.HandleLink(LinkData.UriPrefix + "offerwall");
        UntilBoard();
        // Waits until the noticeboard has sent its own request.
        Frames(60);
        (line.DelaysResponseOnce, line.ResponseDelaySeconds) = ("ads/offers", 10);
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        // Unlike Frames, StageTest.Frames lets time pass during a request.
        StageTest.Frames(60);
        Assert.Equal(0, Canvas.PopupCount);
        Engine.Get<LinkManager>()!.HandleLink(LinkData.UriPrefix + "offerwall");
        StageTest.Frames(60);
        Assert.True(Canvas.IsTopPopup<NoticeboardPopup>());

        // A popup that is closing opens again.
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        StageTest.Frames(3);
        Engine.Get<LinkManager>()!.HandleLink(LinkData.UriPrefix + "offerwall");
        StageTest.Frames(90);
        Assert.True(Canvas.IsTopPopup<NoticeboardPopup>());
    }

    [Fact]
    public void Who_finds_no_board_reads_so_unless_he_has_gone_elsewhere()
    {
        ReachLevel(WishRoutes.MinLevel);
        DismissLevelUps();
        using var line = BeginOnBadLine("ads/offers");
        UntilConnected();
        DismissLevelUps();
        Ask();
        Until(static () => PopupText.Contains(StringConstants.Ads.OfferNotAvailableTitle));
        Canvas.ClearPopupStack();
        // The message doesn't open if the player has changed the screen in the meantime.
        Ask();
        Show<VotePreScreen>();
        Frames(660);
        Assert.DoesNotContain(StringConstants.Ads.OfferNotAvailableTitle, PopupText);
        Canvas.ClearPopupStack();
        line.DropsResponsesOf = null;
        Until(static () => AdsManager.IsOfferReady(ConstAdsPlacements.StoreOfferWall));
        Ask();
        UntilBoard();
        Canvas.ClearPopupStack();
        Aldervane.Ads.AdsPackage.AdsApi!.Callbacks.OnOfferWallShowFailed!("EXCEPTION");
        Until(static () => PopupText.Contains(StringConstants.Ads.OfferNotAvailableTitle));
        TakeErrors();

        static void Ask() => Engine.Get<LinkManager>()!.HandleLink(LinkData.UriPrefix + "offerwall");
    }

    /// The next day has new notes, which the player hasn't read.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Neighbours_know_who_has_read_their_notes_without_a_line_once_there_is_one_on_that_day(bool isNextDay)
    {
        ReachLevel(WishRoutes.MinLevel);
        DismissLevelUps();
        using var line = BeginOnBadLine();
        UntilConnected();
        DismissLevelUps();
        Until(static () => AdsManager.IsOfferReady(ConstAdsPlacements.StoreOfferWall));
        TakeErrors();
        line.IsDown = true;
        Engine.Get<LinkManager>()!.HandleLink(LinkData.UriPrefix + "offerwall");
        UntilBoard();
        Until(() => TakeErrors().Exists(static error => error.Contains("ads/offers")));
        Canvas.TopPopup!.Get<Panel>()!.OnClosePressed();
        Until(static () => Canvas.PopupCount == 0);

        if (isNextDay) Loop.UtcNow = Loop.UtcNow.AddDays(1);
        line.DelaysResponseOnce = "ads/offers";
        line.IsDown = false;
        if (isNextDay) Frames(600);
        else Until(() => line.DelaysResponseOnce is null, "the server is told");
        line.DelaysResponseOnce = null;
        line.LetGo();
        while (Answer(Noticeboard.Prepare()) is Noticeboard { Wishes: [{ State: WishState.Open }, ..] }) Vote();
        Assert.Equal(isNextDay ? 0 : 1, Answer(MailServices.GetMail(20)).Data!.Inbox!.Count(static mail => mail.MessageType == (int)MessageTypes.AdsDiamondRewards));
        TakeErrors();
    }

    [Fact]
    public void Newcomers_read_that_there_is_no_board()
    {
        UntilConnected();
        NUFManager.SetDisableNUF(true);
        Engine.Get<AdsManager>()!.TryShowOfferWall();
        Until(static () => PopupText.Contains(StringConstants.Ads.OfferNotAvailableTitle));
    }

    [Fact]
    public void The_store_says_when_wishes_count_double()
    {
        var item = new StoreItemData { Id = StoreUtils.OfferWall };
        Loop.UtcNow = BonusWeekend.After(Loop.UtcNow).From.AddMinutes(-1);
        Until(() => StoreUtils.SetOfferWall(item).DisplayName == StringConstants.Ads.CompleteOffers);
        Loop.UtcNow = Loop.UtcNow.AddMinutes(2);
        Until(() => StoreUtils.SetOfferWall(item).DisplayName == StringConstants.Ads.CompleteOffersSale);
        Assert.Equal(StringConstants.Ads.ClaimFreeDiamondsSale, item.Description);
    }
}
