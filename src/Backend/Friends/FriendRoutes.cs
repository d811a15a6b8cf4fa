using Hollyrest.Backend.Achievements;
using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Clubs;
using Hollyrest.Backend.Neighbours;
using Hollyrest.Backend.Plants;
using Hollyrest.Backend.Players;
using Stage;
using Verrow.Common.Friends;
using Verrow.Common.Infrastructure;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest.Backend.Friends;

/// Players ask each other to be friends, and answer.
static class FriendRoutes
{
    const int DefaultPageSize = 50, MaxPageSize = 1000;

    public static void MapFriends(this IEndpointRouteBuilder server)
    {
        Friendships.Prepare(server.Data);
        FriendRequests.Prepare(server.Data);
        FriendlyNeighbours.Prepare(server.Scheduler);

        server.Get("friends/v2", GetFriends);
        server.Get("friends/club", static call => Response.Success(Memberships.Others(call, call.PlayerId).Select(member => ToDto(call, member)).ToList()));
        server.Get("friends/suggestions",
            static call => Response.Success(FriendSuggestions.Suggest(call)
                .Select(one => ToDto(call, one.Player, one.Reason, GardenOf(call, one.Player, one.Garden))).ToList()));
        server.Get("friends/search", Search);

        server.Get("friends/pending-invites", GetRequests);
        server.Get("friends/unread-count", static call => Response.Success(Count(call)));
        server.Post<ReadInvitesRequest>("friends/read-invites", Read);
        server.Post<InviteRequest>("friends/send-invite", Ask);
        server.Delete<InviteRequest>("friends/delete-invite", Retract);
        server.Post<ReplyInviteRequest>("friends/reply-invite", Reply);
        server.Post<AddFriendRequest>("friends/add", Follow);
        server.Delete<RemoveFriendRequest>("friends/remove", Remove);
        if (Product.IsDebugBuild) server.MapFriendTools();
    }

    // ---- lists and search ----

    public static FriendsUserDto ToDto(Call call, int other, string? reason = null, Entry? garden = null) => new()
    {
        DynamicContent = garden is null ? null : new() { ["garden"] = call.GetPictureUrl(garden) },
        Profile = ProfileRoutes.Find(call, other), DescriptionKey = reason, AskForGiftStatus = SeedRequests.StatusOf(call, other),
        LastLoginTime = LastSeen(call, other), FriendshipSource = Friendships.SourceOf(call, call.PlayerId, other),
        Status = Friendships.AreFriends(call, call.PlayerId, other) ? FriendsUserStatus.Accepted
            : FriendRequests.IsWaiting(call, other, call.PlayerId) ? FriendsUserStatus.Pending
            : FriendRequests.HasAsked(call, call.PlayerId, other) ? FriendsUserStatus.Sent
            : FriendsUserStatus.Unknown,
    };

    /// Garden that is shown with a player: the one that is the reason for a suggestion, otherwise the latest.
    static Entry? GardenOf(Call call, int player, int challenge)
    {
        var gardens = Entries.Of(call);
        return challenge > 0 ? gardens.Find(player, challenge) : gardens.By(player).FirstOrDefault();
    }

    public static DateTime LastSeen(Call call, int other) =>
        Neighbour.Find(other) is { } neighbour ? NeighbourPresence.LastOnline(call, neighbour) : Player.Find(call.Data, other)?.LastActive ?? default;

    static Response<List<FriendsUserDto>> GetFriends(Call call)
    {
        FriendlyNeighbours.ScheduleFirstRequest(call);
        return Friendships.Of(call, call.PlayerId).Take(call.PageSize(DefaultPageSize, MaxPageSize)).Select(friend => ToDto(call, friend))
            .OrderByDescending(static friend => friend.LastLoginTime).ToList();
    }

    /// Search by name, with or without accents, or by the id that players can tell each other.
    static Response<VerrowFriendsResponse> Search(Call call)
    {
        if (call.Query("searchQuery")?.Trim() is not { Length: > 0 } text) return VerrowErrors.Friends.SearchFriendsError;
        var found = FriendSuggestions.GetPlayersAndNeighbours(call)
            .Where(one => one.Id != call.PlayerId && (one.Name.IndexOfIgnoreCaseAndAccents(text) >= 0 || $"{one.Id}" == text))
            .OrderByDescending(one => one.Name.IndexOfIgnoreCaseAndAccents(text) == 0).ThenBy(static one => one.Id)
            .Select(static one => one.Id).ToLookup(id => Friendships.AreFriends(call, call.PlayerId, id));
        return new VerrowFriendsResponse
        {
            Friends = [.. found[true].Select(id => ToDto(call, id))],
            InGameUsers = [.. PageOf(call, [.. found[false]]).Select(id => ToDto(call, id))],
        };
    }

    static IEnumerable<int> PageOf(Call call, List<int> players) =>
        call.Page(players, static player => $"{player}", "lastUserId", DefaultPageSize, MaxPageSize);

    // ---- sent requests ----

    /// Sends a friend request. Two players who ask each other become friends, even if one of them has declined before.
    static Response Ask(Call call, InviteRequest request)
    {
        int other = request.InvitedUserId;
        if (other == call.PlayerId) return VerrowErrors.Friends.AutoInvite;
        if (ProfileRoutes.Find(call, other) is null) return VerrowErrors.Friends.InvitedUserDoesNotExist;
        if (Friendships.AreFriends(call, call.PlayerId, other)) return VerrowErrors.Friends.UsersAreFriends;
        if (FriendRequests.HasAsked(call, call.PlayerId, other)) return VerrowErrors.Friends.InviteAlreadyExists;
        if (Friendships.IsFull(call, call.PlayerId, other)) return VerrowErrors.Friends.FriendsCapReached;
        if (FriendRequests.HasAsked(call, other, call.PlayerId))
        {
            Befriend(call, other, call.PlayerId);
            call.Push(new InviteReplyEvent { InviterUserId = call.PlayerId, InvitedUserId = other });
            return Response.Success();
        }
        FriendRequests.Ask(call, call.PlayerId, other, request.Source);
        if (Neighbour.Find(other) is not null) FriendlyNeighbours.Consider(call, other);
        // Players aren't notified of requests from somebody whom they have reported.
        else if (!FriendSuggestions.HasReported(call, other, call.PlayerId))
            call.Push(new InviteSentEvent { InviterUserId = call.PlayerId, InvitedUserId = other }, other);
        return Response.Success();
    }

    /// Makes two players friends, and notifies the one who had asked. Nobody is notified when a request is declined.
    public static void Befriend(Call call, int inviter, int invited, FriendshipSourceEnum source = FriendshipSourceEnum.SearchOrSuggestion)
    {
        Friendships.Begin(call, inviter, invited, source);
        AchievementTracker.Advance(call, AchievementTypes.FriendsAdded);
        call.Push(new InviteReplyEvent { InviterUserId = inviter, InvitedUserId = invited }, inviter);
    }

    static Response Retract(Call call, InviteRequest request)
    {
        if (!FriendRequests.HasAsked(call, call.PlayerId, request.InvitedUserId)) return VerrowErrors.Friends.CantFindInvite;
        FriendRequests.Retract(call, call.PlayerId, request.InvitedUserId);
        FriendlyNeighbours.Forget(call, request.InvitedUserId);
        return Response.Success();
    }

    /// Adds a player from an invitation link. A player who has shared a link has agreed already, unless there was a rejection before; all others get a request.
    static Response Follow(Call call, AddFriendRequest request)
    {
        int other = request.FriendUserId;
        if (ProfileRoutes.Find(call, other) is null) return VerrowErrors.Friends.UserToBefriendDoesNotExist;
        if (!call.Data.Any($"SELECT 1 FROM Inviters WHERE Player = {other} AND Linked IS NOT NULL") || other == call.PlayerId || HasRejected(call, other))
            return Ask(call, new() { InvitedUserId = other, Source = InviteSource.InviteToApp });
        if (Friendships.AreFriends(call, call.PlayerId, other)) return Response.Success();
        if (Friendships.IsFull(call, call.PlayerId, other)) return VerrowErrors.Friends.FriendsCapReached;
        Befriend(call, other, call.PlayerId, FriendshipSourceEnum.SocialInvites);
        call.Push(new InviteReplyEvent { InviterUserId = other, InvitedUserId = call.PlayerId });
        return Response.Success();
    }

    /// Whether either player has ended the friendship, or the other one has declined a request or reported the player.
    static bool HasRejected(Call call, int other) => Friendships.GetFormerFriends(call, call.PlayerId).Contains(other)
        || FriendRequests.HasAsked(call, call.PlayerId, other) && !FriendRequests.IsWaiting(call, call.PlayerId, other)
        || FriendSuggestions.HasReported(call, other, call.PlayerId);

    static Response Remove(Call call, RemoveFriendRequest request) => Friendships.End(call, call.PlayerId, request.FriendUserId)
        ? Response.Success()
        : Errors.General.EntityNotFound;

    // ---- received requests ----

    static IEnumerable<(int Inviter, bool IsRead)> Waiting(Call call) =>
        FriendRequests.To(call, call.PlayerId).Where(one => !FriendSuggestions.HasReported(call, call.PlayerId, one.Inviter));

    static Response<List<FriendsUserDto>> GetRequests(Call call)
    {
        if (bool.TryParse(call.Query("fetchSent"), out bool isSent) && isSent)
            return PageOf(call, FriendRequests.From(call, call.PlayerId)).Select(player => ToDto(call, player)).ToList();
        var waiting = Waiting(call).ToDictionary();
        return PageOf(call, [.. waiting.Keys]).Select(player => ToDto(call, player)).Select(one =>
        {
            one.IsRead = waiting[one.Profile!.Id];
            return one;
        }).ToList();
    }

    public static UnreadInvitesCountResponse Count(Call call)
    {
        var waiting = Waiting(call).ToList();
        return new() { Count = waiting.Count(static one => !one.IsRead), UnrepliedCount = waiting.Count };
    }

    static Response<UnreadInvitesCountResponse> Read(Call call, ReadInvitesRequest request)
    {
        foreach (int inviter in request.InviterUserIds ?? []) FriendRequests.Read(call, inviter, call.PlayerId);
        return Count(call);
    }

    static Response<ReplyInviteResponse> Reply(Call call, ReplyInviteRequest request)
    {
        int inviter = request.InviterUserId;
        // Idempotent: the game accepts a request again if the first response was lost.
        if (request.Reply == InviteReply.Accept && Friendships.AreFriends(call, call.PlayerId, inviter)) return new ReplyInviteResponse();
        if (!FriendRequests.IsWaiting(call, inviter, call.PlayerId)) return VerrowErrors.Friends.CantFindInvite;
        var answer = new ReplyInviteResponse { Source = FriendRequests.SourceOf(call, inviter, call.PlayerId) };
        if (request.Reply == InviteReply.Decline) FriendRequests.Decline(call, inviter, call.PlayerId);
        else if (request.Reply != InviteReply.Accept) return VerrowErrors.Friends.InviteReplyError;
        else if (Friendships.IsFull(call, call.PlayerId, inviter)) return VerrowErrors.Friends.FriendsCapReached;
        else Befriend(call, inviter, call.PlayerId);
        return answer;
    }
}
