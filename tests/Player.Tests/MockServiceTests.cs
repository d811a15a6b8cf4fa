using Hollyrest;
using Hollyrest.Backend.Neighbours;
using Stage;
using Tollmere.Econ;
using Verrow.Common.Gifting;

/// Tests the mock services that developers can use in place of the real ones.
public class MockServiceTests : PlayingTest
{
    [Fact]
    public void Invented_friends_take_and_give_and_join_a_team()
    {
        var friends = Answer(GiftingServices.MockFetchGiftingStatus()).Data!;
        Assert.Equal((9, GiftStatus.Claimable), (friends.Count, friends[2].Status));
        int tickets = Inventory.GetCount(Table.Currency, Currency.FriendTicket);
        var opened = Answer(GiftingServices.MockOpenGift(friends[2])).Data!;
        Assert.Equal((friends[2].FriendId, GiftStatus.Available), (opened.Friend!.FriendId, opened.Friend.Status));
        Inventory.ApplyTransaction(opened.Transaction, raiseEvent: true, saveFlags: true);
        Assert.Equal(tickets + 1, Inventory.GetCount(Table.Currency, Currency.FriendTicket));

        var progress = Answer(CoopServices.MockFetchProgress()).Data!;
        Assert.Equal([2, null, null], progress.Teams!.Select(static team => team?.Members?.Count));
        progress.Id = $"{GlobalData.GameData!.CoopDatas.GetAll()[0].Id}";
        Engine.Get<CoopManager>()!.SetCoopData(progress);
        var accepted = Enumerable.Range(0, 3).Select(static i => Answer(CoopServices.MockAcceptInvitation(Neighbour.All[i].Id)).IsSuccess);
        Assert.Equal([true, true, false], accepted.ToList());
        Assert.Equal([2, 2, 2], progress.Teams!.Select(static team => team?.Members?.Count));
    }
}
