using System.Text.Json;
using Hollyrest.Backend.Ads;
using Hollyrest.Backend.Content;
using Kinloft.Common;
using Kinloft.Common.PlayerXp;
using Verrow.Common;
using Verrow.Common.Ads;
using Verrow.Common.Constants;
using Verrow.Common.Inbox;
using Verrow.Common.Infrastructure;
using CultureInfo = System.Globalization.CultureInfo;

public class NoticeboardTests : ServerTest
{
    const string Diamonds = "1_1";

    static readonly DateTime noon = Day(WishActivity.Grow).AddHours(12);

    readonly Device guest;

    public NoticeboardTests()
    {
        Server.Clock.Now = noon;
        guest = NewGuest();
        guest.Post<PlayerXpDto>("player-xp/debug/set-level", null, $"&level={WishRoutes.MinLevel}");
    }

    /// A day outside bonus weekends whose first wish asks for ten votes and whose third one asks for the given activity.
    static DateTime Day(WishActivity last) => Enumerable.Range(0, 100).Select(static i => new DateTime(2031, 3, 3, 0, 0, 0, DateTimeKind.Utc).AddDays(i))
        .First(day => Wish.Of(day) is [{ Count: 10 }, _, var third] && third.Activity == last && !BonusWeekend.IsOn(day));

    Response<NoticeboardResponse> Board => guest.Get<NoticeboardResponse>("ads/offers", "&read=true");
    List<WishDto> Wishes => Board.Data!.Wishes!;
    List<UserMessageDto> Thanks => guest.Get<InboxResponse>("me/inbox").Data!.Inbox!.FindAll(static mail => mail.MessageType == (int)MessageTypes.AdsDiamondRewards);

    /// Submits a garden that contains an item which meets the wish.
    void Design(Wish wish)
    {
        var challenge = Calendar.Between(Server.Clock.Now, Server.Clock.Now).First(one => one.Level <= 1 && wish.IsPossibleIn(one));
        int[] items = Device.Design(Server, guest.PlayerId, challenge);
        var (slot, wanted) = challenge.Setting.Slots.Index()
            .Select(slot => (slot.Index, challenge.Setting.CommonItemsFor(slot.Item).FirstOrDefault(wish.IsMetBy)))
            .First(static one => one.Item2 is not null);
        items[slot] = wanted!.Id;
        Server.Controls.Give(guest.PlayerId, $"2_{wanted.Id}", 1);
        Assert.Null(guest.HandIn(challenge, items).Error);
    }

    [Fact]
    public void Neighbours_thank_by_letter_for_what_was_done_and_the_board_is_empty_until_tomorrow()
    {
        Assert.Equal([(0, 10, 25L), (0, 1, 75L), (0, 1, 50L)], Wishes.Select(static wish => (wish.Done, wish.Count, wish.Reward!.Quantity)));
        Assert.Equal(3, Wishes.Select(static wish => wish.Neighbour!.Id).Distinct().Count());
        Assert.Empty(NewGuest().Get<NoticeboardResponse>("ads/offers").Data!.Wishes ?? []);
        guest.Vote();
        Assert.Equal([WishState.Granted, WishState.Open, WishState.Open], Wishes.Select(static wish => wish.State));
        var letter = Assert.Single(Thanks);
        Assert.Equal(WishState.Thanked, Wishes[0].State);
        Assert.InRange(letter.Sent, noon, noon.AddMinutes(5));

        long before = guest.Balance(Diamonds);
        for (int i = 0; i < 2; i++) guest.Get<InboxRewardsResponse>($"me/inbox/claim/{letter.Guid}");
        Assert.Equal((before + 25, WishState.Paid), (guest.Balance(Diamonds), Wishes[0].State));
        Assert.Contains(Server.Controls.ListEvents("economy.transaction"),
            static logged => logged.Parameters["reason"].GetString() == VerrowLedgerEntryType.OfferwallRedeem.InternalValue);

        Design(Wish.Of(noon.Date)[1]);
        guest.GrowPlant();
        foreach (var mail in Thanks) guest.Get<InboxRewardsResponse>($"me/inbox/claim/{mail.Guid}");
        Assert.Equal(before + 150, guest.Balance(Diamonds));
        Assert.Equal(Errors.Offerwall.ReachedAllowedLimit.Code, Board.Error?.Code);
        Server.Clock.Now = noon.AddDays(1);
        Assert.All(Wishes, static wish => Assert.Equal((0, WishState.Open), (wish.Done, wish.State)));
    }

    /// The game was closed a minute before midnight, and opened again after weeks.
    [Fact]
    public void What_was_done_on_the_day_is_thanked_for_later_and_nothing_else_is()
    {
        guest.Vote();
        Server.Clock.Now = noon.Date.AddDays(1).AddMinutes(-1);
        Assert.Equal(WishState.Granted, Wishes[0].State);
        Server.Clock.Now = noon.AddDays(20);
        // Preloading: a board fetched without read=true wasn't seen by the player, so wishes met on that day bring nothing.
        guest.Get<NoticeboardResponse>("ads/offers");
        guest.Vote();
        Server.Clock.Now = noon.AddDays(21);
        for (int i = 0; i < 2; i++) Assert.InRange(Assert.Single(Thanks).Sent, noon, noon.AddMinutes(5));
    }

    [Fact]
    public void Water_counts_by_the_drop()
    {
        Server.Clock.Now = Day(WishActivity.Pour).AddHours(12);
        Assert.Equal((0, 10), (Wishes[2].Done, Wishes[2].Count));
        guest.GrowPlant();
        Assert.Equal((Prices.WaterForFirstPlant[1..].Sum(), WishState.Open), (Wishes[2].Done, Wishes[2].State));
    }

    [Fact]
    public void Somebody_can_do_what_is_wished_for_on_every_day_of_a_year()
    {
        for (var day = noon.Date; day < noon.AddYears(1); day = day.AddDays(1))
            Assert.Equal([WishActivity.Judge, WishActivity.Design], Wish.Of(day)[..2].Select(static wish => wish.Activity));
    }

    [Fact]
    public void Whoever_grants_a_wish_every_day_reads_something_else_for_days()
    {
        const int Days = 3;
        for (int place = 0; place < 3; place++)
        {
            var letters = Enumerable.Range(0, 365).Select(i => noon.Date.AddDays(i)).Select(day => Wish.Of(day)[place].ThanksOn(day).Subject.ToString()).ToList();
            for (int i = Days; i < letters.Count; i++) Assert.DoesNotContain(letters[i], letters[(i - Days)..i]);
        }
    }

    /// The sale banner in the store must cover exactly the time in which the noticeboard pays double.
    [Fact]
    public void A_generous_weekend_pays_twice_and_is_announced()
    {
        for (int day = 0; day < 21; day++)
        {
            Server.Clock.Now = noon.Date.AddDays(day);
            var frame = JsonDocument.Parse(guest.Get<SettingGetResponse>("config").Data!.Settings!["offerwall_sale_banner"]).RootElement
                .GetProperty("start_end_times").EnumerateObject().Single().Value;
            // Times in this setting are eight hours behind UTC.
            DateTime Read(string name) => DateTime.Parse(frame.GetProperty(name).GetString()!).AddHours(8);
            Assert.True(Read("end") > Server.Clock.Now);
            bool isAnnounced = Read("start") <= Server.Clock.Now;
            Assert.Equal(isAnnounced ? 50 : 25, Wishes[0].Reward!.Quantity);
            if (isAnnounced) Assert.True(Server.Clock.Now.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday);
        }
        Assert.Equal(2, Enumerable.Range(0, 21).Count(static day => BonusWeekend.IsOn(noon.Date.AddDays(day))));
    }

    /// Danish writes times of day with points instead of colons; the setting must not depend on the culture.
    [Fact]
    public void A_Danish_system_announces_the_same_weekend()
    {
        string expected = Sale.Announce(noon);
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new("da-DK");
        try { Assert.Equal(expected, Sale.Announce(noon)); }
        finally { CultureInfo.CurrentCulture = before; }
    }
}
