using Hollyrest;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Kinloft.Common;
using Stage;
using Tollmere.Ads;
using Verrow.Common.CoopEvent;
using Verrow.Common.Friends;
using Currency = Tollmere.Econ.Currency;
using Table = Tollmere.Econ.Table;

/// Plays several days in a row with two gardens each, to test how all features work together.
public class MonthTests : PlayingTest
{
    /// Number of days to play. DAYS=30 ./test MonthTests plays a month and lists in artifacts/month.txt what opens on each day.
    static readonly int days = int.TryParse(Environment.GetEnvironmentVariable("DAYS"), out int wished) ? wished : 5;

    /// Popups that may open on any morning: the daily gift with its contents and the video after it, a level that is reached by thanks for lending, and the
    /// start and end of a fair. Apart from those, only one popup may open.
    static readonly string[] usual =
    [
        nameof(LoginRewardPopup), nameof(NurtureSeedPackBoxPopup), nameof(RvBonusPopup), nameof(LevelUpPopup),
        nameof(OneTreePlantedPurchasePopup), nameof(OneTreePlantedConfirmationPopup), nameof(ShareOTPMomentPopup),
        nameof(CoopWelcomePopup), nameof(CoopEventEndedPopup),
    ];

    readonly HashSet<int> asked = [];

    static long Count(int currency) => GlobalData.UserData!.Inventory!.GetCount(Table.Currency, currency);

    /// Closes the popups that open by themselves, and returns their names.
    static List<string> CloseAll(int most = 10)
    {
        var seen = new List<string>();
        Frames(240);
        while (Canvas.TopPopup is { } popup)
        {
            Assert.True(seen.Count < most, $"It never ends: {string.Join(", ", seen)}");
            Until(() => popup.Get<Panel>() is not { IsAnimating: true });
            seen.Add(popup.Name);
            if (popup.Get<OneTreePlantedPurchasePopup>() is { } tree) tree.OnClaimButtonPressed();
            else EventManager.Invoke(InputEvent.OnBackPressed);
            Until(() => Canvas.TopPopup != popup);
            Frames(120);
        }
        return seen;
    }

    void HandIn(Challenge challenge)
    {
        int[] items = Device.Design(Server, AuthServices.UserId, challenge);
        var entry = new EntryData { EventId = challenge.Id, Items = [.. items], Users = [.. new int[items.Length]] };
        Assert.Null(Answer(ChallengeServices.SubmitChallenge(entry, debitItems: false)).Error);
        EventManager.Invoke(GameEvent.OnDesignSubmitted);
    }

    /// What a sociable player does after the gardens: asks and answers, joins, gives, plants and claims.
    void MeetOthers(int day)
    {
        while (Server.NeighbourScheduler.RunNextAction(AuthServices.UserId)) { }
        var friends = Engine.Get<FriendsManager>()!;
        Complete(friends.UpdateFriends());
        Complete(friends.RefreshPending(true));
        foreach (var one in friends.Pending.ToList()) Answer(friends.ReplyInvite(one.Profile!.UserId, InviteReply.Accept, 0));
        // Some strangers never answer, so another one is invited each day.
        var stranger = Neighbour.All.First(one => !friends.IsUserMyFriend(one.Id)
            && friends.Pending.TrueForAll(asking => asking.Profile!.UserId != one.Id) && asked.Add(one.Id));
        Answer(friends.InviteFriend(stranger.Id, 0, InviteSource.Search));

        var clubs = Engine.Get<ClubsManager>()!;
        if (ClubsManager.ShowClubs && !ClubsManager.HasClub)
        {
            Complete(clubs.FetchAvailableClubs());
            Assert.True(Answer(clubs.JoinClub(clubs.AvailableClubs![0].Id)));
        }

        Give();
        TendTeams();

        var passes = Engine.Get<SeasonPassManager>()!;
        if (day == 10) Assert.NotNull(Complete(passes.TryPurchase(passes.RegularSeasonPassData!)));
        foreach (var pass in passes.AllSeasonPassDatas.Where(static pass => pass is { IsLocked: false, IsExpired: false }).ToList())
            for (int track = 0; track < (pass.IsPaid ? 2 : 1); track++)
                while (pass[track].IsClaimable) Assert.True(Complete(passes.TryClaimReward(pass, track, pass[track].NextRewardIndex)));

        var offers = Engine.Get<EndlessOfferManager>()!;
        foreach (var offer in offers.GetVisibleEndlessOffers())
            while (offer is { IsAvailable: true, NextOfferIsFree: true }) Assert.True(Complete(offers.Claim(offer)));
        _ = Engine.Get<NurtureSeedPackBoxManager>()!.TryOpenSeedPackBoxes(force: true);
    }

    static void Give()
    {
        var gifts = Engine.Get<GiftingManager>()!;
        if (!gifts.IsVisible) return;
        Complete(gifts.FetchStatus());
        foreach (var friend in gifts.Data!.Friends.ToList())
        {
            if (friend.CanClaim && gifts.HasTicketRemaining) Answer(gifts.OpenGift(friend));
            if (friend.CanSend && gifts.HasGiftRemaining) Answer(gifts.SendGift(friend));
        }
        if (!gifts.CanOpenWheelScreen) return;
        gifts.TryOpenGiftingWheelScreen();
        Until(() => gifts.HasPendingSpins);
        while (gifts.HasPendingSpins)
        {
            int before = gifts.SpinStatus!.SpinIndex;
            TapOnWheel("spin");
            Until(() => gifts.SpinStatus.SpinIndex == before + 1 && Canvas.TopScreen?.Below<WheelLayout>() is { IsSpinning: false });
        }
        TapOnWheel("claim");
        Until(static () =>
        {
            if (Canvas.TopPopup?.Get<FriendRequestAcceptedPopup>() is { IsAnimating: false }) Canvas.CloseCurrentPopup();
            return Canvas.TopScreen?.Get<GiftingWheelScreen>() is null;
        });
    }

    /// Taps a button of the gifting wheel. Popups with news of friends are closed first.
    static void TapOnWheel(string name)
    {
        SceneObject? found = null;
        Until(() =>
        {
            if (Canvas.TopPopup?.Get<Panel>() is { IsAnimating: false }) Canvas.CloseCurrentPopup();
            return CanvasManager.Top?.Get<GiftingWheelScreen>() is { IsAnimating: false } && (found = UiLocator.Find(name)) is not null;
        });
        Finger.Tap(found!);
    }

    static void TendTeams()
    {
        var events = Engine.Get<CoopManager>()!;
        if (!events.IsEventLive) return;
        Complete(events.FetchProgress());
        var asked = Answer(events.FetchInviteUserList()) ?? [];
        foreach (var one in asked.Where(static one => one.Status == CoopTeamUserStatus.Unknown).Take(3 - events.Data!.TeamCount))
            Answer(events.InviteFriend(one.Profile!.Id, GlobalData.UserId, "", 0));
        foreach (var team in events.Data!.ActiveTeams.Where(static team => !team.IsCompleted).ToList())
        {
            int tokens = Math.Min(CoopManager.CurrentCoopTokens, 20);
            if (tokens > 0 && !team.IsClaimable) Complete(events.AddProgressToTeam(team, tokens));
            while (team.IsClaimable) Complete(events.ClaimTeamReward(team));
        }
    }

    [Fact]
    public void Each_day_brings_its_gift_and_opens_no_more_than_one_popup_besides() => Live(isSociable: false);

    [Fact]
    public void Friends_a_club_teams_and_offers_open_no_more_than_that() => Live(isSociable: true);

    void Live(bool isSociable)
    {
        string folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "artifacts")).FullName;
        string file = Path.Combine(folder, isSociable ? "month-with-friends.txt" : "month.txt");
        File.WriteAllText(file, "");
        var crowded = new List<string>();
        Complete(UserServices.SetLevel(isSociable ? 10 : 6));
        for (int day = 1; day <= days; day++)
        {
            End();
            Loop.UtcNow = Loop.UtcNow.Date.AddDays(1).AddHours(9);
            Begin();
            var morning = CloseAll();
            Until(() => Engine.Get<LoginRewardManager>()!.MonthlyRewardData?.RewardTrackData.Progress == Math.Min(day, 30));
            var daily = Calendar.Between(Server.Clock.Now, Server.Clock.Now).Where(static one => one.Type == ChallengeType.Daily);
            foreach (var challenge in daily.Take(2)) HandIn(challenge);
            Complete(Engine.Get<UserLevelManager>()!.RefreshUserLevel());
            EventManager.Invoke(UIEvent.OnScreenTransitionComplete);
            var later = CloseAll();
            if (isSociable)
            {
                MeetOthers(day);
                // MeetOthers claims at once what a player claims one by one: each level of three teams has a popup and may bring a box of seeds.
                CloseAll(most: 30);
            }
            // A box that stays closed would open the next morning.
            Complete(Engine.Get<NurtureSeedPackBoxManager>()!.TryOpenSeedPackBoxes(force: true));
            CloseAll();
            string wealth = $"{Count(Currency.Coins)} coins, {Count(Currency.Diamonds)} diamonds, {Engine.Get<FriendsManager>()!.FriendsCount} friends";
            string popups = $"{string.Join(", ", morning)}; after two gardens: {string.Join(", ", later)}";
            File.AppendAllText(file, $"day {day}, level {GlobalData.Level}, {wealth}: {popups}\n");
            if (morning.Count(static one => !usual.Contains(one)) > 1) crowded.Add($"Day {day}: {string.Join(", ", morning)}");
        }
        string errors = string.Join('\n', TakeErrors());
        if (isSociable && Environment.GetEnvironmentVariable("KEEP") is { Length: > 0 } kept) Keep(kept);
        Assert.True(errors.Length == 0, errors);
        Assert.True(crowded.Count == 0, string.Join('\n', crowded));
    }

    /// Copies the player's data to a folder, so that the game can go on from there: KEEP=/tmp/month DAYS=30 ./test MonthTests, and then ./play --data
    /// /tmp/month
    void Keep(string folder)
    {
        double ahead = (Loop.UtcNow - DateTime.UtcNow).TotalHours;
        string data = Folders.Data;
        // Completes the tutorial, which this player has skipped. The game would start it otherwise.
        foreach (var garden in Challenge.OfTutorial) HandIn(garden);
        Assert.True(DebugMenu.Do("NUF/Set all flags complete"));
        NUFManager.SaveFlag("seriesFinishedPopupViewed", true);
        End();
        var server = Directory.EnumerateFiles(Path.GetDirectoryName(data)!, "server.sqlite*");
        foreach (string file in Directory.EnumerateFiles(data, "*", SearchOption.AllDirectories).Concat(server))
        {
            string kept = Path.Combine(folder, file.StartsWith(data) ? Path.GetRelativePath(data, file) : Path.GetFileName(file));
            Directory.CreateDirectory(Path.GetDirectoryName(kept)!);
            File.Copy(file, kept, overwrite: true);
        }
        File.WriteAllText(Path.Combine(folder, "later"), ahead.ToString(System.Globalization.CultureInfo.InvariantCulture));
    }
}
