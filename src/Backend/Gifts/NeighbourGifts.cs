using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Neighbours;
using Verrow.Common.Gifting;

namespace Hollyrest.Backend.Gifts;

/// Lets neighbours send gifts: in return for the player's, and now and then on their own.
static class NeighbourGifts
{
    const string Return = "send a gift back";

    /// One in so many friends sends a gift on a day.
    const int FriendsPerGift = 10;

    public static void Prepare(NeighbourScheduler scheduler)
    {
        scheduler.Add(Return, static (call, action) => Give(call, action.Neighbour));
        scheduler.AddRepeating("send a gift", TimeSpan.FromDays(1), static call =>
        {
            foreach (int friend in Friendships.Of(call, call.PlayerId))
                if (Neighbour.Find(friend) is not null && GameRandom.Shared.Next(FriendsPerGift) == 0 && CanGive(call, friend)) Give(call, friend);
        });
    }

    /// Whether a neighbour can send a gift. The limit of one a day is the same as for players.
    static bool CanGive(Call call, int friend) => GiftRecords.StatusOf(call, friend, call.PlayerId) == GiftStatus.Available;

    public static void Thank(Call call, int friend)
    {
        if (Neighbour.Find(friend) is not null && !NeighbourScheduler.IsPlanned(call, Return, friend))
            NeighbourScheduler.Plan(call, Return, friend, TimeSpan.FromHours(14 + 8 * GameRandom.Shared.NextDouble()));
    }

    static void Give(Call call, int neighbour)
    {
        if (GiftRoutes.IsReady(call) && Friendships.AreFriends(call, call.PlayerId, neighbour) && GiftRecords.Waiting(call, neighbour, call.PlayerId) is null)
            GiftRecords.Give(call, neighbour, call.PlayerId);
    }
}
