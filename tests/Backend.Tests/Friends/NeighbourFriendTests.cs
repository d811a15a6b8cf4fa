using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;
using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using Kinloft.Common.SocialInvites;
using Verrow.Common.Borrowing;
using Verrow.Common.Dtos;
using Verrow.Common.Entry;
using Verrow.Common.Friends;
using Verrow.Common.Gifting;
using Verrow.Common.Infrastructure;
using Verrow.Common.Nurture;
using Verrow.Common.SocialInvites;
using Verrow.Common.User;
using Verrow.Common.Vote;

/// Simulated neighbours as friends. They act after delays of their own, for example to answer invitations, borrow items or send seeds.
public class NeighbourFriendTests : ServerTest
{
    readonly Device player;

    public NeighbourFriendTests()
    {
        player = NewGuest();
        player.Post<PlayerXpDto>("player-xp/debug/set-level", null, "&level=8");
    }

    List<FriendsUserDto> Friends => player.Get<List<FriendsUserDto>>("friends/v2").Data ?? [];

    void Ask(int neighbour) => Assert.Null(player.Post<StringResponse>("friends/send-invite", new InviteRequest { InvitedUserId = neighbour }).Error);

    /// Runs all actions of neighbours that are due, and returns their number.
    int Act()
    {
        int deeds = 0;
        while (Server.NeighbourScheduler.RunNextAction(player.PlayerId)) deeds++;
        return deeds;
    }

    [Fact]
    public void The_first_neighbour_says_yes_within_a_minute_and_of_the_others_one_in_five_never()
    {
        Ask(Neighbour.All[7].Id);
        Assert.Equal(0, Act());
        Server.Clock.Offset = TimeSpan.FromSeconds(30);
        Assert.Equal(1, Act());
        Assert.Equal(Neighbour.All[7].Id, Assert.Single(Friends).Profile!.Id);

        foreach (var neighbour in Neighbour.All.Skip(10).Take(50)) Ask(neighbour.Id);
        Server.Clock.Offset = TimeSpan.FromDays(1.1);
        Act();
        Assert.Equal(41, Friends.Count);
    }

    [Fact]
    public void Whoever_does_something_with_the_player_is_seen_to_be_there()
    {
        Befriend(Neighbour.All[7]);
        SeeThere(Assert.Single(Friends));
        player.Post<AskForGiftStatusDto>("gifting/v1/request", new AskForGiftRequest { CommodityKey = "1001" });
        Server.Data.Run($"DELETE FROM Intentions WHERE Kind <> 'send a seed pack'");
        Server.Clock.Offset += TimeSpan.FromHours(13);
        Assert.Equal(1, Act());
        SeeThere(Assert.Single(Friends));
        // With the clock set back, the last login must not lie in the future.
        Server.Clock.Offset = default;
        Assert.True(Friends[0].LastLoginTime <= Server.Clock.Now);

        void SeeThere(FriendsUserDto one) => Assert.InRange(one.LastLoginTime, Server.Clock.Now.AddMinutes(-1), Server.Clock.Now);
    }

    [Fact]
    public void An_invitation_taken_back_is_not_answered()
    {
        Ask(Neighbour.All[7].Id);
        player.Delete<StringResponse>("friends/delete-invite", new InviteRequest { InvitedUserId = Neighbour.All[7].Id });
        Server.Clock.Offset = TimeSpan.FromMinutes(1);
        Act();
        Assert.Empty(Friends);
    }

    [Fact]
    public void Those_are_suggested_whose_gardens_the_player_liked_as_long_as_he_wants_to_know_them()
    {
        var round = player.Get<GetVotingPairsResponse>("verrow-vote/voting-pairs").Data!.Entries!.Chunk(2).ToList();
        player.Post<SubmitVoteResponse>("verrow-vote/submit-votes", new SubmitVoteRequest
        {
            VotingPairs = [.. round.Select(static (pair, i) => new SubmitVoteDto { EntryIdA = pair[0].EntryId, EntryIdB = pair[1].EntryId, Vote = i % 3 })],
        });
        int[] liked = [.. round.Select(static (pair, i) => i % 3 == 0 ? null : pair[i % 3 - 1]).OfType<EntryResultDto>()
            .Select(static entry => int.Parse(entry.EntryId!.Split('_')[0])).Distinct()];
        Assert.Equal(liked.Order(), SuggestedAs("Friends_MadeAGardenYouLiked").Order());

        Ask(liked[0]);
        player.Post<ReportUserResponse>("verrow-user/report", new ReportUserRequest { ReportUserId = liked[1], ReportName = true });
        Server.Clock.Offset = TimeSpan.FromMinutes(1);
        Act();
        Assert.Equal(liked.Skip(2).Order(), SuggestedAs("Friends_MadeAGardenYouLiked").Order());
    }

    [Fact]
    public void Who_signs_in_with_Facebook_finds_neighbours_there()
    {
        using var http = new HttpClient();
        using var answer = http.Send(
            new(System.Net.Http.HttpMethod.Post, $"{Server.Address}/providers/Facebook/sessions") { Content = new StringContent("Ines Okafor") });
        string token = new StreamReader(answer.Content.ReadAsStream()).ReadToEnd();
        Assert.Empty(SuggestedAs("Friends_FromFacebook"));
        player.Put<UserUpdateResponse>("me/profile", new UserUpdateRequest { FacebookAccessToken = token });
        Assert.InRange(SuggestedAs("Friends_FromFacebook").Count(static id => id >= 1_000_000), 3, 5);
        Assert.All(Suggested, static one => Assert.StartsWith("http", one.DynamicContent!["garden"]));
    }

    [Fact]
    public void Who_knows_nobody_yet_meets_those_who_made_the_best_gardens()
    {
        Assert.NotEmpty(Suggested);
        Assert.All(Suggested, static one => Assert.StartsWith("http", one.DynamicContent!["garden"]));
        Assert.Equal(Suggested.Count, SuggestedAs("Friends_MadeOneOfTheBest").Count());

        // An invited neighbour loses the place among the first suggestions, since one in five never answers.
        int first = Suggested[0].Profile!.Id, count = Suggested.Count;
        Ask(first);
        Assert.Equal(count, Suggested.Count);
        Assert.DoesNotContain(first, Suggested.Take(count - 1).Select(static one => one.Profile!.Id));
    }

    [Fact]
    public void Whom_the_player_had_no_room_for_is_no_friend_after_a_new_start_either()
    {
        Server.Data.Run($"INSERT INTO Invitations (Player, Inviter, Time) VALUES ({Neighbour.All[3].Id}, {player.PlayerId}, {Server.Clock.Now})");
        Restart();
        Assert.Empty(Friends);
    }

    IEnumerable<int> SuggestedAs(string reason) => Suggested.Where(one => one.DescriptionKey == reason).Select(static one => one.Profile!.Id);

    List<FriendsUserDto> Suggested => player.Get<List<FriendsUserDto>>("friends/suggestions").Data ?? [];

    [Fact]
    public void Somebody_asks_soon_and_never_a_crowd()
    {
        _ = Friends;
        Server.Clock.Offset = TimeSpan.FromMinutes(4);
        Act();
        Assert.Equal(1, player.Get<UnreadInvitesCountResponse>("friends/unread-count").Data!.Count);
        player.Post<OpenResponse>("device/open", new OpenRequest());
        for (int day = 1; day < 30; day++)
        {
            Server.Clock.Offset = TimeSpan.FromDays(day);
            Act();
        }
        Assert.Equal(3, player.Get<UnreadInvitesCountResponse>("friends/unread-count").Data!.Count);
    }

    // ---- lending ----

    const string Experience = "1_11", Thanks = "1_5";

    Dictionary<int, List<int>> Lent => (player.Get<BorrowingInventoryResponse>("borrowing/inventory").Data?.Inventories ?? [])
        .ToDictionary(static one => one.Key, static one => one.Value ?? []);

    void Befriend(Neighbour neighbour)
    {
        Ask(neighbour.Id);
        Server.Clock.Offset += TimeSpan.FromMinutes(1);
        Act();
        Assert.Contains(Friends, friend => friend.Profile!.Id == neighbour.Id);
    }

    [Fact]
    public void A_garden_takes_one_thing_a_day_from_a_friend_who_has_it()
    {
        Befriend(Neighbour.All.MaxBy(static one => one.Level)!);
        var (lender, items) = Assert.Single(Lent);
        var garden = Open.First(challenge => Enter(challenge, lender, items));
        Assert.NotNull(player.Get<SyncUserResponse>("verrow-user/sync").Data!.Profiles!.Users![0].LastBorrowedOn);
        Assert.DoesNotContain(Open.Where(challenge => challenge != garden), challenge => Enter(challenge, lender, items));
        Server.Clock.Offset += TimeSpan.FromDays(1);
        garden = Open.Where(challenge => challenge != garden).First(challenge => Enter(challenge, lender, Lent[lender]));
        player.Delete<StringResponse>("friends/remove", new RemoveFriendRequest { FriendUserId = lender });
        Server.Clock.Offset += TimeSpan.FromDays(1);
        Assert.DoesNotContain(Open.Where(challenge => challenge != garden), challenge => Enter(challenge, lender, items));
        // Clock set back: a borrowing that lies in the future doesn't count.
        Server.Clock.Offset = TimeSpan.FromMinutes(1) - TimeSpan.FromDays(1);
        Assert.Null(player.Get<SyncUserResponse>("verrow-user/sync").Data!.Profiles!.Users![0].LastBorrowedOn);
    }

    IEnumerable<Challenge> Open => Calendar.Between(Server.Clock.Now, Server.Clock.Now);

    /// Submits a garden with an item that only the lender owns. Returns whether the server accepts one.
    bool Enter(Challenge challenge, int lender, List<int> items)
    {
        List<int> garden = [.. Device.Design(Server, player.PlayerId, challenge)];
        for (int slot = 0; slot < garden.Count; slot++)
        {
            int lent = items.Find(item => player.Balance($"2_{item}") == 0 && Fits(item, slot));
            if (garden[slot] == 0 || lent == 0) continue;
            int own = garden[slot];
            garden[slot] = lent;
            List<int> owners = [.. garden.Select((_, i) => i == slot ? lender : player.PlayerId)];
            if (player.HandIn(challenge, garden, request => request.BorrowingUserIds = owners).IsSuccess) return true;
            garden[slot] = own;
        }
        return false;

        bool Fits(int item, int slot) => Admission.CanPlace(Items.Find(item)!, challenge.Setting.Slots[slot], challenge.Setting.Climate);
    }

    [Fact]
    public void A_garden_keeps_what_was_lent_when_it_was_begun()
    {
        var challenge = Calendar.Between(new(2031, 5, 20), new(2031, 5, 24)).Last(static one => one.Type == ChallengeType.Elite);
        Server.Clock.Now = challenge.From!.Value;
        Befriend(Neighbour.All.MaxBy(static one => one.Level)!);
        var (lender, items) = Assert.Single(Lent);
        Server.Clock.Now = challenge.Until!.Value.AddHours(-1);
        Assert.True(Enter(challenge, lender, [.. items.Except(Lent[lender])]));
    }

    [Fact]
    public void A_neighbour_who_borrows_says_thank_you_once()
    {
        Befriend(Neighbour.All[7]);
        Server.Controls.Give(player.PlayerId, $"2_{Items.All[0].Id}", 1);
        player.Post<OpenResponse>("device/open", new OpenRequest());
        Server.Clock.Offset += TimeSpan.FromDays(1);
        Act();
        Assert.Equal(1, player.Balance(Thanks));
        long before = player.Balance(Experience);

        var thanks = player.Get<BorrowingStatusResponse>("borrowing/status").Data!;
        Assert.Equal((80, Neighbour.All[7].Id), (thanks.Borrowed, Assert.Single(thanks.Borrowers!).Id));
        Assert.Equal((0, before + 80), (player.Balance(Thanks), player.Balance(Experience)));
        Assert.Equal(VerrowErrors.Borrowing.NoXpTokens.ErrorCode, player.Get<BorrowingStatusResponse>("borrowing/status").Error?.ErrorCode);
    }

    [Fact]
    public void Friends_send_the_seeds_that_the_player_asks_for()
    {
        Befriend(Neighbour.All[7]);
        player.Post<AskForGiftStatusDto>("gifting/v1/request", new AskForGiftRequest { CommodityKey = "1001" });
        Server.Clock.Offset += TimeSpan.FromHours(13);
        Act();
        var gifts = player.Post<ClaimAllGiftsFromFriendsResponse>("gifting/v1/claim/all", new ClaimAllGiftsFromFriendsRequest
        {
            GiftKey = "seedpack",
        }).Data!.Gifts!;
        Assert.Equal("6_1001", Assert.Single(gifts[Neighbour.All[7].Id]!).CommodityKey);
    }

    /// Friends prefer to ask for seeds that the player can send: those in stock, of a plant that was grown before.
    [Fact]
    public void A_friend_wishes_for_seeds_of_a_plant_that_the_player_has_grown()
    {
        Befriend(Neighbour.All[7]);
        foreach (var seed in Seed.All) Server.Controls.Give(player.PlayerId, seed.PackKey, 2);
        Server.Controls.Give(player.PlayerId, "1_7", 12);
        string guid = player.Post<GrowResponse>("nurture/v3/start", new GrowRequest { NurtureId = 1002 }).Data!.Progress!.Guid!;
        while (player.Post<GrowResponse>("nurture/v3/grow", new GrowRequest { Guid = guid }).Data is { Progress.IsCompleted: false }) { }

        player.Post<OpenResponse>("device/open", new OpenRequest());
        Server.Clock.Offset += TimeSpan.FromDays(1);
        Act();

        Assert.Equal("6_1002", Assert.Single(Friends).AskForGiftStatus!.RequestedCommodityKey);
    }

    [Fact]
    public void Somebody_who_becomes_a_friend_within_the_day_sends_the_seeds_that_the_player_has_wished_for_before()
    {
        player.Post<AskForGiftStatusDto>("gifting/v1/request", new AskForGiftRequest { CommodityKey = "1001" });
        Server.Clock.Offset += TimeSpan.FromHours(13);
        Act();
        Befriend(Neighbour.All[7]);
        Server.Clock.Offset += TimeSpan.FromHours(13);
        Act();
        Assert.True(player.Get<AskForGiftStatusDto>("gifting/v1/request-status").Data!.HasReceivedNew);
    }

    /// Seed requests expire after a day, but a gift that was due before then still arrives.
    [Fact]
    public void Whoever_stays_away_for_days_finds_the_seeds_that_a_friend_has_sent_in_time()
    {
        Befriend(Neighbour.All[7]);
        player.Post<AskForGiftStatusDto>("gifting/v1/request", new AskForGiftRequest { CommodityKey = "1001" });
        Server.Clock.Offset += TimeSpan.FromDays(3);
        Assert.True(player.Get<AskForGiftStatusDto>("gifting/v1/request-status").Data!.HasReceivedNew);
        Act();
        Assert.Single(player.Post<ClaimAllGiftsFromFriendsResponse>("gifting/v1/claim/all", new ClaimAllGiftsFromFriendsRequest
        {
            GiftKey = "seedpack",
        }).Data!.Gifts![Neighbour.All[7].Id]!);
    }

    [Fact]
    public void An_invitation_brings_one_newcomer_a_day()
    {
        for (int day = 0; day < 3; day++)
        {
            for (int link = 0; link < 3; link++) player.Post<SocialInviteResponse>("verrow-social-invites/v2/link", new VerrowSocialInviteLinkRequest());
            Server.Clock.Offset += TimeSpan.FromHours(25);
            Act();
            Assert.Equal(day + 1, Friends.Count);
        }
        Assert.Equal(3, player.Get<GetSocialInvitesStatusResponse>("verrow-social-invites/status").Data!.Progress!.Progress);
    }

    [Fact]
    public void Nobody_waits_for_the_day_that_a_wrong_clock_once_showed()
    {
        Server.Clock.Offset = TimeSpan.FromDays(365);
        player.Post<OpenResponse>("device/open", new OpenRequest());
        Server.Clock.Offset = TimeSpan.Zero;
        Assert.Equal(0, Act());
        player.Post<OpenResponse>("device/open", new OpenRequest());
        Assert.NotEqual(0, Act());
    }

    /// The game is closed all week, and then open for some minutes.
    [Fact]
    public void After_a_week_there_are_a_few_things_to_find_and_no_pile()
    {
        Befriend(Neighbour.All[7]);
        Server.Controls.Give(player.PlayerId, $"2_{Items.All[0].Id}", 1);
        player.Post<OpenResponse>("device/open", new OpenRequest());
        Server.Clock.Offset += TimeSpan.FromDays(7);
        Assert.InRange(Act(), 3, 8);
        Assert.Equal(1, player.Balance(Thanks));
        Assert.Equal(1, player.Get<UnreadInvitesCountResponse>("friends/unread-count").Data!.Count);
        Assert.True(Assert.Single(Friends).AskForGiftStatus!.IsActive);
    }
}
