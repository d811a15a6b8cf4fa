using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Levels;
using Hollyrest.Backend.Neighbours;

namespace Hollyrest.Backend.Plants;

/// Neighbours send their friends the seed packs that these ask for, and have wishes of their own.
static class GenerousNeighbours
{
    const string Help = "send a seed pack";

    public static void Prepare(Intentions intentions)
    {
        intentions.Add(Help, static (call, _) => Send(call));
        intentions.AddHabit("wish for a seed pack", TimeSpan.FromHours(12), Wish);
    }

    static int[] FriendsOf(Call call) => [.. Friendships.Of(call, call.PlayerId).Where(static friend => Neighbour.Find(friend) is not null)];

    /// With more friends, somebody has it sooner. Whoever has none yet may have one by then.
    public static void Hear(Call call)
    {
        Intentions.Forget(call, Help);
        Intentions.Plan(call, Help, 0,
            TimeSpan.FromMinutes(10) + TimeSpan.FromHours(12) * Luck.Dice.NextDouble() / Math.Max(1, FriendsOf(call).Length));
    }

    /// A request is over after a day. Whoever stays away for longer finds what a friend has sent in time.
    public static void CatchUp(Call call)
    {
        if (!SeedRequests.StatusOf(call, call.PlayerId).CanRequest || !Intentions.IsPlanned(call, Help)) return;
        Intentions.Forget(call, Help);
        Send(call);
    }

    /// Unless another friend was faster.
    static void Send(Call call)
    {
        var wish = SeedRequests.StatusOf(call, call.PlayerId);
        if (wish.HasReceivedNew || Seed.All.FirstOrDefault(seed => seed.PackKey == wish.RequestedCommodityKey) is not { } wanted) return;
        if (FriendsOf(call) is { Length: > 0 } friends) SeedRequests.Send(call, Luck.Dice.GetItems(friends, 1)[0], call.PlayerId, wanted);
        else if (wish.IsActive) Hear(call);
    }

    /// Rather for something that the player can send: a seed that he has, of a plant that he has grown.
    static void Wish(Call call)
    {
        var holdings = Holdings.Of(call);
        var terms = SeedRequests.TermsOf(call);
        if (!terms.IsEnabledFor(Progress.Of(call.Data, call.PlayerId, holdings).Level)) return;
        var plantings = new Plantings(call);
        int[] friends = [.. FriendsOf(call).Where(friend => SeedRequests.StatusOf(call, friend).CanRequest)];
        Seed[] possible = [.. Seed.All.Where(seed => terms.RarityMax.Contains(seed.Rarity.Id))],
            grown = [.. possible.Where(seed => plantings.HasGrown(seed.Id))],
            spare = [.. grown.Where(seed => holdings.Balance(seed.PackKey) > 0)],
            wishes = spare.Length > 0 ? spare : grown.Length > 0 ? grown : possible;
        if (friends.Length > 0 && wishes.Length > 0) SeedRequests.Ask(call, Luck.Dice.GetItems(friends, 1)[0], Luck.Dice.GetItems(wishes, 1)[0]);
    }
}
