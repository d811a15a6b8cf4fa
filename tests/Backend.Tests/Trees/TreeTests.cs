using Hollyrest.Backend.Neighbours;
using Kinloft.Common;
using Verrow.Common;
using Verrow.Common.Constants;
using Verrow.Common.Inbox;
using Verrow.Common.OneTreePlanted;
using static Verrow.Common.OneTreePlanted.OneTreePlantedEnums;

public class TreeTests : ServerTest
{
    static readonly string trees = $"{ConstTables.Currency}_{ConstCurrency.OTP}";

    [Fact]
    public void A_tree_is_planted_once_where_its_owner_wants_it()
    {
        var guest = NewGuest();
        Assert.Equal(Errors.Economy.InsufficientFunds.ErrorCode, Plant(guest, OneTreePlantedLocation.Asia).Error?.ErrorCode);
        Server.Controls.Give(guest.PlayerId, trees, 1);
        long before = StatusOf(guest, guest.PlayerId).CommunityCount;

        var answer = Plant(guest, OneTreePlantedLocation.Europe).Data!;

        Assert.Equal(before + 1, answer.CommunityCount);
        var own = answer.UsersStatus![guest.PlayerId];
        Assert.Equal((1, "Europe", 1), (own.UserCount, own.LocationCount!.Single().Name, own.LocationCount![0].Count));
        Assert.Equal(2, answer.UsersStatus.Keys.Count(static id => Neighbour.Find(id) is not null));
        Assert.NotNull(Plant(guest, OneTreePlantedLocation.Europe).Error);
        Assert.Equal(1, StatusOf(guest, guest.PlayerId).UsersStatus![guest.PlayerId].UserCount);

        // A letter about the planted tree names its region.
        Server.Clock.Offset += TimeSpan.FromDays(4);
        while (Server.NeighbourScheduler.RunNextAction(guest.PlayerId)) { }
        Assert.Contains(guest.Get<InboxResponse>("me/inbox").Data!.Inbox!, static letter => letter.Content == "Europe");
    }

    [Fact]
    public void Neighbours_plant_trees_while_time_goes_on()
    {
        var guest = NewGuest();
        long before = StatusOf(guest, guest.PlayerId).CommunityCount;
        Server.Clock.Offset += TimeSpan.FromDays(5);
        Assert.InRange(StatusOf(guest, guest.PlayerId).CommunityCount, before + 10, before + 100);
    }

    static Response<OneTreePlantedStatusResponse> Plant(Device guest, OneTreePlantedLocation region) =>
        guest.Post<OneTreePlantedStatusResponse>("one-tree-planted/claim", new OneTreePlantedClaimRequest { Location = region });

    static OneTreePlantedStatusResponse StatusOf(Device guest, int id) => guest.Get<OneTreePlantedStatusResponse>($"one-tree-planted/status/user/{id}").Data!;
}
