using Hollyrest.Backend.Content;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Levels;
using Hollyrest.Backend.Neighbours;
using Verrow.Common.CoopEvent;
using Verrow.Common.Infrastructure;

namespace Hollyrest.Backend.Coop;

/// Simulates what neighbours do at a fair: they invite players, answer invitations within a minute, and add tokens during the day. Answers and tokens follow
/// from the clock, so that they also come while the game is closed.
sealed class Partners(Call call, Fair fair)
{
    const string Act = "do something at the fair", Ask = "ask to team up";

    /// Partners add tokens until they are ahead of the player by HeadStartTokens, but at most MaxTokensAtOnce at a time, since more would surprise the player.
    const int HeadStartTokens = 4, MaxTokensAtOnce = 7;

    const int MaxCandidates = 14;

    static readonly TimeSpan visitInterval = TimeSpan.FromMinutes(100), maxAnswerDelay = TimeSpan.FromMinutes(1);

    readonly Teams teams = new(call, fair);
    readonly Invitations invitations = new(call, fair);

    static Partners Of(Call call) => new(call, Fair.Of(call.Now));

    public static void Prepare(NeighbourScheduler scheduler)
    {
        scheduler.Add(Act, static (call, _) =>
        {
            var partners = Of(call);
            foreach (object news in partners.CatchUp()) call.Push(news);
            partners.PlanNext();
        });
        scheduler.Add(Ask, static (call, _) => Of(call).SendInvitation());
    }

    // ---- simulation up to the present ----

    /// Carries out everything that is due. Returns the events for a game that doesn't see the changes in a response.
    public List<object> CatchUp()
    {
        var news = new List<object>();
        var now = call.Now < fair.Until ? call.Now : fair.Until;
        var asked = invitations.All.Where(static one => one is { IsFromPlayer: true, Status: CoopTeamUserStatus.Pending });
        foreach (var one in asked.Select(one => one with { Answers = CorrectPlannedTime(one.Answers, maxAnswerDelay, now) }).Where(one => one.Answers <= now))
        {
            NeighbourPresence.Note(call, one.Neighbour, one.Answers);
            bool isLate = teams.IsFull;
            invitations.Put(one with { Status = isLate ? CoopTeamUserStatus.Unavailable : CoopTeamUserStatus.Accepted });
            if (isLate) continue;
            TeamUp(one.Neighbour, one.Answers);
            news.Add(new CoopInviteAcceptEvent { AcceptedUserId = one.Neighbour });
        }
        foreach (var team in teams.All) news.AddRange(Visit(team, now));
        return news;
    }

    /// A time that is too far ahead was planned while the clock was wrong, and is due now.
    static DateTime CorrectPlannedTime(DateTime planned, TimeSpan longest, DateTime now) => planned > now + longest ? now : planned;

    IEnumerable<object> Visit(Team team, DateTime now)
    {
        int before = team.PartnerTokens;
        team = team with { NextVisit = CorrectPlannedTime(team.NextVisit, 2 * visitInterval, now) };
        for (int visit = 0; team.NextVisit <= now; visit++)
        {
            int added = Math.Clamp(team.PlayerTokens + HeadStartTokens - team.PartnerTokens, 0, Math.Clamp(team.MaxPartnerTokens, 0, MaxTokensAtOnce));
            if (added > 0) NeighbourPresence.Note(call, team.Partner, team.NextVisit);
            // The time between visits differs from partner to partner, so that they don't all come at once.
            team = team with
            {
                PartnerTokens = team.PartnerTokens + added,
                NextVisit = team.NextVisit + visitInterval * (0.7 + (team.Partner * 7 + visit * 3) % 10 * 0.06)
            };
        }
        teams.Save(team);
        if (team.PartnerTokens > before)
            yield return new CoopProgressEvent
            {
                UserId = team.Partner, TeamId = $"{team.Id}", Amount = team.PartnerTokens - before, Total = team.PartnerTokens
            };
    }

    /// Schedules the next event, so that an open game is notified when it happens.
    public void PlanNext()
    {
        NeighbourScheduler.Forget(call, Act);
        DateTime[] due =
        [
            .. teams.All.Where(static team => !team.IsGrown).Select(static team => team.NextVisit),
            .. invitations.All.Where(static one => one is { IsFromPlayer: true, Status: CoopTeamUserStatus.Pending }).Select(static one => one.Answers),
        ];
        if (due.Length > 0 && due.Min() < fair.Until) NeighbourScheduler.Plan(call, Act, 0, due.Min() - call.Now);
    }

    /// Brings the partner's next visit forward to the next minutes, after the player has added tokens.
    public static Team BringNextVisitForward(Team team, DateTime now) =>
        now.AddSeconds(GameRandom.Shared.Next(70, 400)) is var soon && soon < team.NextVisit ? team with { NextVisit = soon } : team;

    // ---- invitations ----

    void TeamUp(int neighbour, DateTime at) => teams.Found(neighbour, at, at.AddMinutes(GameRandom.Shared.Next(1, 6)));

    /// Schedules a neighbour's invitation, once per fair, after the player has submitted a garden.
    public void ScheduleInvitation()
    {
        if (invitations.All.Any(static one => !one.IsFromPlayer)) return;
        NeighbourScheduler.Forget(call, Ask);
        NeighbourScheduler.Plan(call, Ask, 0, TimeSpan.FromMinutes(2));
    }

    /// Sends a neighbour's invitation, once per fair. It may have been scheduled at an earlier fair, so all conditions are checked again.
    public void SendInvitation()
    {
        if (!fair.IsOpenAt(call.Now)
            || teams.IsFull
            || invitations.All.Exists(static one => !one.IsFromPlayer)
            || Candidates.FirstOrDefault(one => invitations.Find(one.Neighbour.Id) is null) is not { Neighbour: { } neighbour })
            return;
        invitations.Put(new(neighbour.Id, IsFromPlayer: false, CoopTeamUserStatus.Pending, call.Now, PartnershipSources.friends));
        NeighbourPresence.Note(call, neighbour.Id);
        PushInvitation(neighbour.Id, PartnershipSources.friends);
    }

    /// Called when a neighbour has followed the player's link to a team.
    public static void Come(Call call, int neighbour) => Of(call).Come(neighbour);

    void Come(int neighbour)
    {
        const PartnershipSources Source = PartnershipSources.invite_new_user;
        if (fair.IsOpenAt(call.Now) && AddLinkInvitation(neighbour, Source) is null) PushInvitation(neighbour, Source);
    }

    /// Stores the invitation of a new player who has followed a neighbour's link to a team. The player can answer it after reaching the level for fairs.
    public static void AddNewPlayerInvitation(Call call, int neighbour)
    {
        var running = Fair.Of(call.Now);
        if (running.IsOpenAt(call.Now)) new Partners(call, running).AddLinkInvitation(neighbour, PartnershipSources.invite_new_user);
    }

    void PushInvitation(int neighbour, PartnershipSources source) =>
        call.Push(new CoopInviteRequestEvent { UserId = call.PlayerId, SenderUserId = neighbour, Source = GetSourceData(source) });

    /// Analytics data about how partners have met, in the game's format. The placement is 0, as the neighbour wasn't chosen from a list.
    static Dictionary<string, string> GetSourceData(PartnershipSources source) => new() { ["source"] = $"{source}", ["placement"] = "0" };

    public Error? Invite(int neighbour)
    {
        if (teams.All.Exists(team => team.Partner == neighbour)) return VerrowErrors.Coop.TeamAlreadyExists;
        if (teams.IsFull) return VerrowErrors.Coop.NoAvailableTrack;
        if (!Candidates.Any(one => one.Neighbour.Id == neighbour)) return VerrowErrors.Coop.UserIsUnavailable;
        if (invitations.Find(neighbour) is { } earlier)
        {
            // The neighbour has already sent an invitation that the game doesn't know of yet.
            if (!earlier.IsFromPlayer && earlier.Status == CoopTeamUserStatus.Pending)
            {
                if (Answer(neighbour, says: CoopInviteReply.Accept) is { } refusal) return refusal;
                call.Push(new CoopInviteAcceptEvent { AcceptedUserId = neighbour });
                return null;
            }
            if (earlier.IsFromPlayer) return VerrowErrors.Coop.InviteAlreadyExists;
        }
        invitations.Put(new(neighbour, IsFromPlayer: true, CoopTeamUserStatus.Pending, call.Now.AddSeconds(GameRandom.Shared.Next(5, 45))));
        PlanNext();
        return null;
    }

    /// Stores the invitation of a neighbour whose link the player has followed. The player still has to accept it.
    public Error? AddLinkInvitation(int neighbour, PartnershipSources source = PartnershipSources.invite_existing_user)
    {
        if (teams.All.Exists(team => team.Partner == neighbour)) return VerrowErrors.Coop.TeamAlreadyExists;
        if (teams.IsFull) return VerrowErrors.Coop.NoAvailableTrack;
        if (Neighbour.Find(neighbour) is null || FriendSuggestions.HasReported(call, call.PlayerId, neighbour)) return VerrowErrors.Coop.UserIsUnavailable;
        invitations.Put(new(neighbour, IsFromPlayer: false, CoopTeamUserStatus.Pending, call.Now, source));
        return null;
    }

    /// The player's reply to an invitation from a neighbour.
    public Error? Answer(int neighbour, CoopInviteReply says)
    {
        if (invitations.Find(neighbour) is not { IsFromPlayer: false, Status: CoopTeamUserStatus.Pending } invitation)
            return VerrowErrors.Coop.UserIsUnavailable;
        bool accepts = says == CoopInviteReply.Accept;
        if (accepts && teams.IsFull) return VerrowErrors.Coop.NoAvailableTrack;
        invitations.Put(invitation with { Status = accepts ? CoopTeamUserStatus.Accepted : CoopTeamUserStatus.Declined });
        if (accepts) TeamUp(neighbour, call.Now);
        PlanNext();
        return null;
    }

    // ---- candidates ----

    /// Neighbours whom the player can invite, in this order: those who have invited the player, friends, suggested friends, and neighbours of a similar level.
    IEnumerable<(Neighbour Neighbour, CoopTeamUserType Type, string? Reason)> Candidates
    {
        get
        {
            int level = Progress.Of(call.Data, call.PlayerId, Economy.Holdings.Of(call)).Level;
            var asking = invitations.All.Where(static one => one is { IsFromPlayer: false, Status: CoopTeamUserStatus.Pending })
                .Select(static one => (Neighbour.Find(one.Neighbour), CoopTeamUserType.Pending, (string?)null));
            var friends = Friendships.Of(call, call.PlayerId).Select(static friend => (Neighbour.Find(friend), CoopTeamUserType.Friend, (string?)null));
            var liked = FriendSuggestions.Suggest(call).Select(static one => (Neighbour.Find(one.Player), CoopTeamUserType.Suggested, (string?)one.Reason));
            var similar = Neighbour.All.OrderBy(one => Math.Abs(one.Level - level) * 20 + (one.Id * 31 + fair.Id * 17) % 97)
                .Select(static one => ((Neighbour?)one, CoopTeamUserType.Suggested, (string?)null));
            int suggested = 0, lowest = FairRoutes.GetMinLevel(call);
            foreach (var (neighbour, type, reason) in asking.Concat(friends).Concat(liked.Concat(similar).Take(MaxCandidates * 2))
                .DistinctBy(static one => one.Item1?.Id))
            {
                if (neighbour is null || FriendSuggestions.HasReported(call, call.PlayerId, neighbour.Id)) continue;
                if (type != CoopTeamUserType.Pending && neighbour.Level < lowest) continue;
                if (type == CoopTeamUserType.Suggested && suggested++ >= MaxCandidates) yield break;
                yield return (neighbour, type, reason);
            }
        }
    }

    public List<CoopInviteUserDto> List()
    {
        var asked = invitations.All.ToDictionary(static one => one.Neighbour);
        return [.. Candidates.Select(one =>
        {
            var invitation = asked.GetValueOrDefault(one.Neighbour.Id);
            return new CoopInviteUserDto
            {
                Profile = one.Neighbour.ToDto(call),
                UserId = one.Neighbour.Id,
                LastLoginTime = NeighbourPresence.LastOnline(call, one.Neighbour),
                Type = one.Type,
                Status = invitation?.Status ?? CoopTeamUserStatus.Unknown,
                DescriptionKey = invitation is { IsFromPlayer: true, Status: CoopTeamUserStatus.Pending }
                    ? "Coop_InvitationDescriptionPending"
                    : one.Reason ?? "Coop_CandidateLevel",
                DynamicContent = new() { ["level"] = $"{one.Neighbour.Level}" },
                Source = one.Type == CoopTeamUserType.Pending ? GetSourceData(invitation!.Source) : null,
            };
        })];
    }

    /// Debug tool: a neighbour joins at once.
    public void Join()
    {
        if (!teams.IsFull
            && Candidates.FirstOrDefault(one => !teams.All.Exists(team => team.Partner == one.Neighbour.Id)
                && invitations.Find(one.Neighbour.Id) is null) is { Neighbour: { } neighbour })
            TeamUp(neighbour.Id, call.Now);
        PlanNext();
    }
}
