using Hollyrest.Backend.Coop;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Neighbours;
using Hollyrest.Backend.Plants;
using Verrow.Common.Constants;

namespace Hollyrest.Backend.Invites;

/// Lets a new neighbour join within about a day after the player has created an invitation link, as long as there is one who was never the player's friend and
/// hasn't been invited before.
static class InvitedNeighbours
{
    const string Come = "come because of an invitation";
    static readonly TimeSpan arrivalInterval = TimeSpan.FromDays(1);

    public static void Prepare(NeighbourScheduler scheduler) => scheduler.Add(Come, AddNeighbour);

    /// Plans the arrival of a neighbour, at most one a day. If one is planned, links for a team or a sprout replace its link.
    public static void Invite(Call call, string? context, string? rewardId)
    {
        string link = $"{context} {rewardId}";
        if (NeighbourScheduler.IsPlanned(call, Come))
        {
            if (context is SocialInviteRewardContexts.Sprout or SocialInviteRewardContexts.CoopEvent) NeighbourScheduler.Change(call, Come, link);
            return;
        }
        var last = call.Data.One($"SELECT MAX(Time) FROM Invitations WHERE Inviter = {call.PlayerId} AND Player >= {Neighbour.All[0].Id}",
            static row => row.TimeOrNull(0));
        var (soon, next) = (TimeSpan.FromHours(1 + 20 * GameRandom.Shared.NextDouble()), last + arrivalInterval - call.Now);
        NeighbourScheduler.Plan(call, Come, 0, next > soon ? next.Value : soon, link);
    }

    /// Lets the neighbour with the lowest level arrive who is still unknown.
    static void AddNeighbour(Call call, ScheduledAction action)
    {
        HashSet<int> known =
        [
            .. Friendships.Of(call, call.PlayerId),
            .. Friendships.GetFormerFriends(call, call.PlayerId),
            .. call.Data.All($"SELECT Player FROM Invitations", static row => row.GetInt32(0)),
        ];
        if (Neighbour.All.OrderBy(static one => one.Level).FirstOrDefault(one => !known.Contains(one.Id)) is not { } newcomer) return;
        string[] link = (action.About ?? "").Split(' ');
        NeighbourPresence.Note(call, newcomer.Id);
        InviteRoutes.Welcome(call, newcomer.Id, call.PlayerId, link[0], link[^1]);
        if (link[0] == SocialInviteRewardContexts.CoopEvent) Partners.Come(call, newcomer.Id);
        if (link[0] == SocialInviteRewardContexts.Sprout) NurseryRoutes.GiveSproutToken(call, call.PlayerId, newcomer.Id);
    }
}
