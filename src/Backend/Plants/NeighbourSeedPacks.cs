using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Levels;
using Hollyrest.Backend.Neighbours;

namespace Hollyrest.Backend.Plants;

/// Lets neighbours send the seed packs that the player requests, and request some themselves.
static class NeighbourSeedPacks
{
    const string Help = "send a seed pack";

    public static void Prepare(NeighbourScheduler scheduler)
    {
        scheduler.Add(Help, static (call, _) => Send(call));
        scheduler.AddRepeating("wish for a seed pack", TimeSpan.FromHours(12), RequestSeedPack);
    }

    static int[] FriendsOf(Call call) => [.. Friendships.Of(call, call.PlayerId).Where(static friend => Neighbour.Find(friend) is not null)];

    /// Plans a neighbour's response to a request, which comes sooner if the player has more friends. Players without friends may find one by then.
    public static void ScheduleSeedPack(Call call)
    {
        NeighbourScheduler.Forget(call, Help);
        NeighbourScheduler.Plan(call, Help, 0,
            TimeSpan.FromMinutes(10) + TimeSpan.FromHours(12) * GameRandom.Shared.NextDouble() / Math.Max(1, FriendsOf(call).Length));
    }

    /// Sends a planned seed pack after its request has expired. Otherwise, a player who stays away for more than a day would get nothing.
    public static void SendOverduePack(Call call)
    {
        if (!SeedRequests.StatusOf(call, call.PlayerId).CanRequest || !NeighbourScheduler.IsPlanned(call, Help)) return;
        NeighbourScheduler.Forget(call, Help);
        Send(call);
    }

    /// Sends the requested seed pack, unless another friend has sent it.
    static void Send(Call call)
    {
        var wish = SeedRequests.StatusOf(call, call.PlayerId);
        if (wish.HasReceivedNew || Seed.All.FirstOrDefault(seed => seed.PackKey == wish.RequestedCommodityKey) is not { } wanted) return;
        if (FriendsOf(call) is { Length: > 0 } friends) SeedRequests.Send(call, GameRandom.Shared.GetItems(friends, 1)[0], call.PlayerId, wanted);
        else if (wish.IsActive) ScheduleSeedPack(call);
    }

    /// Lets a neighbour request a seed pack. Packs that the player owns, of plants that he has grown, are preferred.
    static void RequestSeedPack(Call call)
    {
        var holdings = Holdings.Of(call);
        var terms = SeedRequests.ReadSettings(call);
        if (!terms.IsEnabledFor(Progress.Of(call.Data, call.PlayerId, holdings).Level)) return;
        var plantings = new Plantings(call);
        int[] friends = [.. FriendsOf(call).Where(friend => SeedRequests.StatusOf(call, friend).CanRequest)];
        Seed[] possible = [.. Seed.All.Where(seed => terms.RarityMax.Contains(seed.Rarity.Id))],
            grown = [.. possible.Where(seed => plantings.HasGrown(seed.Id))],
            spare = [.. grown.Where(seed => holdings.Balance(seed.PackKey) > 0)],
            wishes = spare.Length > 0 ? spare : grown.Length > 0 ? grown : possible;
        if (friends.Length > 0 && wishes.Length > 0)
            SeedRequests.Ask(call, GameRandom.Shared.GetItems(friends, 1)[0], GameRandom.Shared.GetItems(wishes, 1)[0]);
    }
}
