using Hollyrest.Backend.Achievements;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Coop;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Plants;
using Hollyrest.Backend.Players;
using Kinloft.Common.SocialInvites;
using Stage;
using Verrow.Common.Constants;
using Verrow.Common.Friends;
using Verrow.Common.LoginRewards;
using Verrow.Common.SeasonPass;
using Verrow.Common.SocialInvites;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest.Backend.Invites;

/// Routes for invitations to the game, which reward both the player and the friend.
static class InviteRoutes
{
    const string Route = "verrow-social-invites";

    /// Context of an invitation to the game itself.
    public const string GameContext = "friend";

    /// Age up to which an account is new. Invitation links don't count for older ones.
    static readonly TimeSpan newAccountPeriod = TimeSpan.FromDays(1);

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Invitations (
                Player INTEGER PRIMARY KEY REFERENCES Players, Inviter INTEGER NOT NULL REFERENCES Players, Context TEXT, RewardId TEXT, Time TEXT NOT NULL)
            """);
        // 1 if the player came with a friend's sprout, 2 once the friend was rewarded for it.
        data.AddColumn("Invitations", "Sprout INTEGER NOT NULL DEFAULT 0");
        data.AdmitNeighbours("Invitations", "Player");
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Inviters (
                Player INTEGER PRIMARY KEY REFERENCES Players, Friends INTEGER NOT NULL DEFAULT 0, Claimed INTEGER NOT NULL DEFAULT 0)
            """);
        // When the player last gave somebody a link.
        data.AddColumn("Inviters", "Linked TEXT");
    }

    public static void MapInvites(this IEndpointRouteBuilder server)
    {
        Prepare(server.Data);
        InvitedNeighbours.Prepare(server.Scheduler);

        server.Get($"{Route}/status", static call => Status(call));
        server.Post<VerrowSocialInviteLinkRequest>($"{Route}/v2/link", MakeLink);
        server.Post<StartInviteFlowRequest>($"{Route}/start-invite-flow", Welcome);
        server.Get($"{Route}/welcome/status", GetWelcome);
        server.Post<ClaimSocialInviteRequest>($"{Route}/claim", static (call, request) => Claim(call, request.RewardIndex, 1));
        server.Post($"{Route}/claim/all", static call => Claim(call, ProgressOf(call, call.PlayerId).NextReward, int.MaxValue));
        server.Post<TrackProgressAdjustRequest>($"{Route}/debug/set", Adjust);
    }

    /// Number of friends whom the player has brought into the game.
    public static int CountFriends(Database data, int player) =>
        data.One($"SELECT Friends FROM Inviters WHERE Player = {player}", static row => row.GetInt32(0));

    static RewardTrackProgressDto ProgressOf(Call call, int player)
    {
        var (friends, claimed) = call.Data.One($"SELECT Friends, Claimed FROM Inviters WHERE Player = {player}",
            static row => (row.GetInt32(0), row.GetInt32(1)));
        return new() { TrackId = RewardTrack.Invitations.Id, Progress = friends, NextReward = claimed };
    }

    static Response<GetSocialInvitesStatusResponse> Status(Call call) => new GetSocialInvitesStatusResponse { Progress = ProgressOf(call, call.PlayerId) };

    static Response<SocialInviteResponse> MakeLink(Call call, VerrowSocialInviteLinkRequest request)
    {
        call.Data.Run($"INSERT INTO Inviters (Player, Linked) VALUES ({call.PlayerId}, {call.Now}) ON CONFLICT DO UPDATE SET Linked = excluded.Linked");
        InvitedNeighbours.Invite(call, request.RewardContext, request.RewardId);
        if (request.RewardContext == SocialInviteRewardContexts.Sprout) new Plantings(call).GiveSproutAway();
        var parameters = new Dictionary<string, string?>
        {
            ["invite"] = request.RewardContext is { Length: > 0 } context ? context : GameContext, ["user"] = $"{call.PlayerId}",
            [SocialInvitesExtraInfo.RewardId] = request.RewardId,
        };
        return new SocialInviteResponse
        {
            InviteUrl = "hollyrest://hollyrestapp/?" + string.Join('&',
                parameters.Where(static one => one.Value is not null).Select(static one => $"{one.Key}={Uri.EscapeDataString(one.Value!)}")),
        };
    }

    /// Accepts an invitation link. It only counts once and for new players; otherwise it succeeds, but brings no rewards.
    static Response Welcome(Call call, StartInviteFlowRequest request)
    {
        int inviter = request.InviterUserId;
        if (inviter == call.PlayerId || call.Now - call.Player.Created > newAccountPeriod) return Response.Success();
        if (request.RewardContext == SocialInviteRewardContexts.CoopEvent) Partners.AddNewPlayerInvitation(call, inviter);
        if (Player.Find(call.Data, inviter) is null
            || !Welcome(call, call.PlayerId, inviter, request.RewardContext, request.RewardId)) return Response.Success();
        Holdings.Of(call).Change(new(LedgerEntryType.SocialInviteReceiverReward), RewardsFor(call, request.RewardContext));
        NurseryRoutes.GiveInvitationSprout(call, inviter, request.RewardId);
        return Response.Success();
    }

    /// Rewards for the invited friend. Unknown contexts count as invitations to the game.
    static List<LineItemAdjustmentDto> RewardsFor(Call call, string? context)
    {
        var reasons = ConfigurationRoutes.Read<Dictionary<string, PromisedRewards>>(call.Data, "social_invite_reward_mappings");
        var promise = reasons.GetValueOrDefault(context ?? GameContext) ?? reasons.GetValueOrDefault(GameContext);
        return ConfigurationRoutes.ToRewards(promise?.InviteeRewards ?? []);
    }

    sealed record PromisedRewards(Dictionary<string, long>? InviteeRewards);

    /// Stores the invitation, and makes the two friends unless one of them has reached the limit of friends. Returns false if the newcomer was invited before.
    public static bool Welcome(Call call, int newcomer, int inviter, string? context, string? rewardId)
    {
        int added = call.Data.Run(
            $"""
            INSERT INTO Invitations (Player, Inviter, Context, RewardId, Time)
            VALUES ({newcomer}, {inviter}, {context}, {rewardId}, {call.Now}) ON CONFLICT DO NOTHING
            """);
        if (added == 0) return false;
        call.Data.Run($"INSERT INTO Inviters (Player, Friends) VALUES ({inviter}, 1) ON CONFLICT DO UPDATE SET Friends = Friends + 1");
        if (!Friendships.IsFull(call, newcomer, inviter)) FriendRoutes.Befriend(call, inviter, newcomer, FriendshipSourceEnum.SocialInvites);
        call.Push(new SocialInvitesTrackProgressEvent { Progress = ProgressOf(call, inviter) }, inviter);
        if (inviter == call.PlayerId) AchievementTracker.Advance(call, AchievementTypes.TimedFriendInvite);
        return true;
    }

    static Response<GetWelcomeStatusResponse> GetWelcome(Call call) => call.Data.One(
        $"SELECT Inviter, Context, RewardId FROM Invitations WHERE Player = {call.PlayerId}",
        row => new GetWelcomeStatusResponse
        {
            SenderProfile = ProfileRoutes.Find(call, row.GetInt32(0)),
            Context = row.TextOrNull(1),
            ContextId = row.TextOrNull(2),
        })
        ?? new GetWelcomeStatusResponse();

    /// Claims rewards in the order of their steps, as far as the player has reached them.
    static Response<ClaimSocialInviteRewardResponse> Claim(Call call, int first, int most)
    {
        var progress = ProgressOf(call, call.PlayerId);
        var reached = RewardTrack.Invitations.Steps.Skip(progress.NextReward).TakeWhile(step => progress.Progress >= step.Needed).Take(most).ToList();
        if (first != progress.NextReward || reached.Count == 0) return Errors.General.ParameterValidationFailed;
        var change = Holdings.Of(call).Change(new(LedgerEntryType.SocialInviteSenderReward), reached.SelectMany(static step => step.Rewards));
        if (change is not { Data: { } given }) return change.Error!;
        call.Data.Run($"UPDATE Inviters SET Claimed = Claimed + {reached.Count} WHERE Player = {call.PlayerId}");
        return new ClaimSocialInviteRewardResponse
        {
            Progress = ProgressOf(call, call.PlayerId),
            InventoryStatus = given.ToInventoryResponse(),
        };
    }

    static Response<GetSocialInvitesStatusResponse> Adjust(Call call, TrackProgressAdjustRequest request)
    {
        if (!Product.IsDebugBuild) return Errors.General.NoDebugPermission;
        int claimed = request.ResetRewards ? 0 : ProgressOf(call, call.PlayerId).NextReward;
        call.Data.Run(
            $"""
            INSERT INTO Inviters (Player, Friends, Claimed) VALUES ({call.PlayerId}, {Math.Max(0, request.Progress)}, {claimed})
            ON CONFLICT DO UPDATE SET Friends = excluded.Friends, Claimed = excluded.Claimed
            """);
        return Status(call);
    }
}
