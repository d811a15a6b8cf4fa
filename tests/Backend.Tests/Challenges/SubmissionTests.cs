using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Kinloft.Common;
using Stage;
using Verrow.Common.Entry;
using Verrow.Common.Infrastructure;
using Verrow.Common.User;
using HttpMethod = System.Net.Http.HttpMethod;

public class SubmissionTests : ServerTest
{
    const string Coins = "1_2";

    readonly Challenge challenge;

    public SubmissionTests()
    {
        Server.Clock.Now = new(2027, 3, 10, 12, 0, 0, DateTimeKind.Utc);
        challenge = Calendar.Between(Server.Clock.Now, Server.Clock.Now).First(static one => one.Type == ChallengeType.Daily);
    }

    static List<int> Design(Challenge challenge) =>
        [.. challenge.Setting.Slots.Select(slot => Items.All.Where(item => Admission.CanPlace(item, slot, challenge.Setting.Climate))
            .MaxBy(item => challenge.Rules.Count(rule => rule.IsMetBy(item)))!.Id)];

    void Own(Device player, IEnumerable<int> items)
    {
        foreach (int item in items.Where(static item => item != 0)) Server.Controls.Give(player.PlayerId, $"2_{item}", 1);
    }

    [Fact]
    public void A_garden_uses_up_what_stands_in_it_and_is_paid_once()
    {
        var guest = NewGuest();
        var items = Design(challenge);
        Own(guest, items);
        long coins = guest.Balance(Coins);

        var answers = Enumerable.Range(0, 2).Select(_ => guest.HandIn(challenge, items).Data!).ToList();

        Assert.Equal([false, true], answers.Select(static answer => answer.AlreadySubmitted));
        Assert.All(answers,
            answer => Assert.Equal(
                ($"{guest.PlayerId}_challenges_{challenge.Id}", 1800L),
                (answer.EntryId, answer.Adjustments!.Single(static paid => paid.CommodityKey == Coins).Quantity)));
        Assert.Equal(coins + 1800, guest.Balance(Coins));
        Assert.All(items.Where(static item => item != 0), item => Assert.Equal(0, guest.Balance($"2_{item}")));
        Assert.Equal([answers[0].EntryId!], guest.Get<SyncUserResponse>("verrow-user/sync").Data!.EntryIds!.Ids!);
        Assert.Equal(
            items.ConvertAll(static item => $"2_{item}"),
            guest.Post<GetEntriesResponse>("entry/get-entries", new GetEntriesByIdsRequest
            {
                EntryIds = [answers[0].EntryId!, "nonsense", "7_challenges_7"],
            }).Data!.Entries!
                .Single().Items);
    }

    [Fact]
    public void A_garden_has_a_picture_in_every_size_and_one_from_before_anybody_came()
    {
        var guest = NewGuest();
        var items = Design(challenge);
        Own(guest, items);
        string address = guest.HandIn(challenge, items).Data!.Image!;

        foreach (var (asked, size) in ((string, int)[])[("256", 256), ("1024", 1024), ("300", 512), ("99999", 1024)])
        {
            using var picture = Picture.Read(Fetch(address.Replace("{SIZE}", asked))!);
            Assert.Equal((size, size), (picture.Width, picture.Height));
        }
        string small = address.Replace("{SIZE}", "256"), things = string.Join('-', items);
        Assert.NotNull(Fetch(small[..(small.LastIndexOf('/') + 1)] + "0.jpg"));
        // Addresses of pictures are signed, so that nobody can have the server render whatever they like.
        foreach (string other in (string[])[things + "-0", string.Join('-', items.Skip(1)), "0-0", "0"]) Assert.Null(Fetch(small.Replace(things, other)));

        static byte[]? Fetch(string address)
        {
            using var http = new HttpClient();
            using var answer = http.Send(new(HttpMethod.Get, address));
            return answer.IsSuccessStatusCode ? answer.Content.ReadAsByteArrayAsync().Result : null;
        }
    }

    [Fact]
    public void A_picture_is_taken_anew_at_an_address_of_its_own()
    {
        var guest = NewGuest();
        var items = Design(challenge);
        Own(guest, items);
        var entry = guest.HandIn(challenge, items).Data!;
        Response<RerenderResponse> Rerender(Device player) =>
            player.Post<RerenderResponse>("entry/rerender", new RerenderRequest { EntryId = $"challenges_{challenge.Id}" });

        Assert.Equal(VerrowErrors.Entry.EntryNotFound.ErrorCode, Rerender(NewGuest()).Error!.ErrorCode);
        string anew = Rerender(guest).Data!.RenderUrl!;
        Assert.StartsWith(entry.Image + "?t=", anew);
        Assert.Equal(anew,
            guest.Post<GetEntriesResponse>("entry/get-entries", new GetEntriesByIdsRequest { EntryIds = [entry.EntryId!] }).Data!.Entries![0].ImageUrl);
        Assert.Equal(VerrowErrors.Entry.EntryRerenderSpam.ErrorCode, Rerender(guest).Error!.ErrorCode);
        Server.Clock.Now = Server.Clock.Now.AddHours(1);
        Assert.NotEqual(anew, Rerender(guest).Data!.RenderUrl);
    }

    [Fact]
    public void What_isnt_as_it_should_be_costs_nothing()
    {
        var guest = NewGuest();
        var items = Design(challenge);
        int first = items.FindIndex(static item => item != 0);

        Assert.Equal(VerrowErrors.Entry.UserCantAfford.ErrorCode, guest.HandIn(challenge, items).Error!.ErrorCode);
        Own(guest, items);
        Assert.Equal(VerrowErrors.Entry.InvalidItemCount.ErrorCode, Fault([.. items, 0]));
        Assert.Equal(VerrowErrors.Entry.InvalidItem.ErrorCode, Fault([.. items.Select((item, i) => i == first ? 999_999 : item)]));
        Assert.Equal(VerrowErrors.Entry.InvalidItem.ErrorCode,
            Fault([.. items.Select((item, i) =>
                i == first ? Items.All.First(one => !Admission.CanPlace(one, challenge.Setting.Slots[first], challenge.Setting.Climate)).Id : item)]));
        Assert.Equal(VerrowErrors.Entry.InvalidItems.ErrorCode, Fault([.. items.Select(static _ => 0)]));
        Assert.Equal(VerrowErrors.Entry.ItemsDeserialization.ErrorCode, Fault(items, static request => request.Items![0] = "1_2"));
        Assert.Equal(VerrowErrors.Entry.InvalidEventTable.ErrorCode, Fault(items, static request => request.EventTable = "Players"));
        Assert.Equal(VerrowErrors.Entry.EventNotFound.ErrorCode, Fault(items, static request => request.EventId = "5"));
        Assert.Equal(VerrowErrors.Entry.InvalidBorrowingUserIdsCount.ErrorCode, Fault(items, request => request.BorrowingUserIds![first] = 99));
        Assert.Null(Fault(items, static request => request.ValidateOnly = true));
        Server.Clock.Now = challenge.Until!.Value;
        Assert.Equal(VerrowErrors.Entry.EventEnded.ErrorCode, Fault(items));

        Assert.All(items.Where(static item => item != 0), item => Assert.NotEqual(0, guest.Balance($"2_{item}")));
        Assert.Empty(guest.Get<SyncUserResponse>("verrow-user/sync").Data!.EntryIds?.Ids ?? []);

        int? Fault(List<int> items, Action<SubmitEntryRequest>? change = null) => guest.HandIn(challenge, items, change).Error?.ErrorCode;
    }

    [Theory]
    [InlineData(null)]
    // Unreadable or incomplete settings: the usual tutorial gardens apply.
    [InlineData("{")]
    [InlineData("{}")]
    [InlineData("""{"NUFChallenges":{"NUF1":"1043"}}""")]
    public void In_the_first_gardens_of_all_things_are_free(string? setting)
    {
        Server.Controls.SetSetting("nuf_challenges_ids", setting);
        var guest = NewGuest();
        foreach (var (free, i) in Challenge.OfTutorial.Take(4).Select(static (one, i) => (one, i)))
            Assert.Equal(i < 3, guest.HandIn(free, Design(free), static request => request.CreditUsedItems = true).IsSuccess);
        Assert.False(guest.HandIn(challenge, Design(challenge), static request => request.CreditUsedItems = true).IsSuccess);
    }
}
