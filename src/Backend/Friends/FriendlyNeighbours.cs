using Hollyrest.Backend.Clubs;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Neighbours;
using Verrow.Common.Friends;

namespace Hollyrest.Backend.Friends;

/// Neighbours answer when they are asked to be friends, and some ask by themselves.
static class FriendlyNeighbours
{
    const string Answer = "answer a friend request", Ask = "ask to be friends", AskFirst = "ask to be friends for the first time";

    /// One in so many neighbours never answers. None sends a request while this many are waiting, so that the player isn't overrun.
    const int SilentOdds = 5, MaxWaitingRequests = 3;

    /// One in so many requests comes from a member of the player's club.
    const int ClubOdds = 2;

    public static void Prepare(NeighbourScheduler scheduler)
    {
        scheduler.Add(Answer, AcceptRequest);
        scheduler.Add(AskFirst, static (call, _) => SendRequest(call));
        scheduler.AddRepeating(Ask, TimeSpan.FromDays(2), SendRequest);
    }

    /// Schedules a neighbour's answer to a friend request. The first request of a player is accepted at once, most others within a day.
    public static void Consider(Call call, int neighbour)
    {
        bool isFirst = Friendships.Of(call, call.PlayerId).Count + Friendships.GetFormerFriends(call, call.PlayerId).Count == 0
            && FriendRequests.From(call, call.PlayerId).Count == 1;
        if (isFirst) NeighbourScheduler.Plan(call, Answer, neighbour, TimeSpan.FromSeconds(5));
        else if ((neighbour * 31 + call.PlayerId) % SilentOdds > 0)
            NeighbourScheduler.Plan(call, Answer, neighbour, TimeSpan.FromDays(Math.Pow(GameRandom.Shared.NextDouble(), 3)));
    }

    public static void Forget(Call call, int neighbour) => NeighbourScheduler.Forget(call, Answer, neighbour);

    static void AcceptRequest(Call call, ScheduledAction action)
    {
        if (!FriendRequests.IsWaiting(call, call.PlayerId, action.Neighbour) || Friendships.IsFull(call, call.PlayerId, action.Neighbour)) return;
        FriendRoutes.Befriend(call, call.PlayerId, action.Neighbour);
        NeighbourPresence.Note(call, action.Neighbour);
    }

    /// Schedules a first friend request for players who have had neither friends nor requests.
    public static void ScheduleFirstRequest(Call call)
    {
        bool knowsSomebody = call.Data.Any($"SELECT 1 FROM Friendships WHERE Player = {call.PlayerId}")
            || call.Data.Any($"SELECT 1 FROM FriendRequests WHERE Invited = {call.PlayerId}");
        if (!knowsSomebody && !NeighbourScheduler.IsPlanned(call, AskFirst)) NeighbourScheduler.Plan(call, AskFirst, 0, TimeSpan.FromMinutes(3));
    }

    /// Sends a friend request from a neighbour of a similar level, sometimes from the player's club.
    static void SendRequest(Call call)
    {
        int level = Levels.Progress.Of(call.Data, call.PlayerId, Economy.Holdings.Of(call)).Level;
        if (level < ConfigurationRoutes.Find(call, "friends_leaderboard_level_to_invite", MinLevel)
            || FriendRequests.To(call, call.PlayerId).Count >= MaxWaitingRequests
            || Friendships.IsFull(call, call.PlayerId))
            return;
        HashSet<int> known =
            [.. Friendships.Of(call, call.PlayerId), .. Friendships.GetFormerFriends(call, call.PlayerId), .. FriendRequests.From(call, call.PlayerId)];
        Neighbour[] strangers = [.. Neighbour.All.Where(one =>
            !known.Contains(one.Id) && !FriendRequests.HasAsked(call, one.Id, call.PlayerId) && !FriendSuggestions.HasReported(call, call.PlayerId, one.Id))];
        var club = Memberships.Others(call, call.PlayerId).ToHashSet();
        bool isFromClub = GameRandom.Shared.Next(ClubOdds) == 0 && Array.Exists(strangers, one => club.Contains(one.Id));
        if (strangers.Where(one => !isFromClub || club.Contains(one.Id)).OrderBy(one => Math.Abs(one.Level - level) + GameRandom.Shared.Next(6))
            .FirstOrDefault() is not { } neighbour)
            return;
        FriendRequests.Ask(call, neighbour.Id, call.PlayerId, isFromClub ? InviteSource.Club : InviteSource.Suggestions);
        call.Push(new InviteSentEvent { InviterUserId = neighbour.Id, InvitedUserId = call.PlayerId });
    }

    /// Players can have friends from this level on, unless the settings name another.
    public const int MinLevel = 5;
}
