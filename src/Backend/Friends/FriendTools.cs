using Hollyrest.Backend.Neighbours;
using Verrow.Common.Friends;

namespace Hollyrest.Backend.Friends;

/// Debug routes for friends.
static class FriendTools
{
    public static void MapFriendTools(this IEndpointRouteBuilder server)
    {
        server.Post<InviteRequest>("friends/debug-friendship",
            static (call, _) => Meet(call, stranger => FriendRoutes.Befriend(call, stranger, call.PlayerId)));
        server.Post<InviteRequest>("friends/debug-invite",
            static (call, _) => Meet(call, stranger => FriendRequests.Ask(call, stranger, call.PlayerId, InviteSource.Search)));
        server.Delete("friends/debug-remove-friends", static call =>
        {
            call.Data.Run($"DELETE FROM Friendships WHERE Player = {call.PlayerId} OR Friend = {call.PlayerId}");
            return Response.Success(new FriendsUserDto());
        });
        server.Post("friends/debug-drop-invites", static call =>
        {
            call.Data.Run($"DELETE FROM FriendRequests WHERE Inviter = {call.PlayerId} OR Invited = {call.PlayerId}");
            return Response.Success();
        });
        server.Post("friends/debug-sync-unread", static call => Response.Success(FriendRoutes.Count(call)));
    }

    static Response<FriendsUserDto> Meet(Call call, Action<int> meet)
    {
        int[] strangers = [.. Neighbour.All.Select(static one => one.Id).Except(Friendships.Of(call, call.PlayerId))
            .Where(id => !FriendRequests.HasAsked(call, id, call.PlayerId))];
        int stranger = GameRandom.Shared.GetItems(strangers, 1)[0];
        meet(stranger);
        return FriendRoutes.ToDto(call, stranger);
    }
}
