using System.Globalization;
using Hollyrest.Backend.Achievements;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Coop;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Friends;
using Hollyrest.Backend.Gifts;
using Hollyrest.Backend.Inbox;
using Hollyrest.Backend.Levels;
using Verrow.Common;
using Verrow.Common.Constants;
using Verrow.Common.Entry;
using Verrow.Common.Infrastructure;
using Verrow.Common.Series;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest.Backend.Challenges;

/// Routes that submit gardens to challenges, and list submitted ones.
static class EntryRoutes
{
    const int MaxEntries = 100;

    static readonly TimeSpan minRerenderInterval = TimeSpan.FromMinutes(10);

    public static void MapEntries(this IEndpointRouteBuilder server)
    {
        Entries.Prepare(server.Data);
        ResultLetters.Prepare(server.Scheduler);

        server.Post<SubmitEntryRequest>("entry/submit", Submit);
        server.Post<GetEntriesByIdsRequest>("entry/get-entries", static (call, request) =>
            request.EntryIds is { Count: <= MaxEntries } ids
                ? ToResponse(call, ids.Select(Entries.Of(call).Find).OfType<Entry>())
                : Errors.General.ParameterValidationFailed);
        server.Post<RerenderRequest>("entry/rerender", Rerender);
        server.Get("entry/user/{player:int}", static call => Response.Success(IdsOf(PageOf(call))));
        server.Get("entry/user/{player:int}/detail", static call => ToResponse(call, PageOf(call)));
    }

    // ---- submission ----

    /// Idempotent: if the response was lost and the game sends the same garden again, it gets the same response.
    static Response<SubmitEntryResponse> Submit(Call call, SubmitEntryRequest request)
    {
        if (request.EventTable != Entry.Table) return VerrowErrors.Entry.InvalidEventTable;
        if (!int.TryParse(request.EventId, CultureInfo.InvariantCulture, out int id) || Challenge.Find(id) is not { } challenge)
            return VerrowErrors.Entry.EventNotFound;
        if (ReadItems(request.Items) is not { } items) return VerrowErrors.Entry.ItemsDeserialization;
        var entries = Entries.Of(call);
        if (entries.Find(call.PlayerId, id) is { } earlier)
            return earlier.Items.SequenceEqual(items) ? Answer(call, earlier, isNew: false) : VerrowErrors.Entry.AlreadyEntered;

        if (request.BorrowingUserIds is { } owners && owners.Count != items.Count) return VerrowErrors.Entry.InvalidBorrowingUserIdsCount;
        List<(int Lender, int Item)> borrowed =
            [.. (request.BorrowingUserIds ?? []).Zip(items).Where(one => one.First != 0 && one.First != call.PlayerId && one.Second != 0)];
        List<int> own = [.. items];
        foreach (var (_, item) in borrowed) own.Remove(item);
        var used = CountUsed(Holdings.Of(call), own, isFree: request.CreditUsedItems && TutorialChallenges.IsFree(call, challenge));
        if (Validate(call, challenge, items, borrowed, used) is { } fault) return fault;
        if (request.ValidateOnly) return new SubmitEntryResponse();

        var entry = new Entry(call.PlayerId, challenge, [.. items], call.Now);
        entries.Add(entry);
        Holdings.Of(call).Change(
            new(VerrowLedgerEntryType.EventItemConsume, VerrowReferenceType.Challenge, request.EventId),
            used.Select(static one => Goods.Some(one.CommodityKey, -one.Quantity)));
        foreach (var (lender, item) in borrowed) Lending.Lend(call, lender, call.PlayerId, item);
        ResultLetters.ScheduleResult(call, entry);
        ResultLetters.SendSeriesPrize(call, challenge);
        AchievementTracker.Advance(call, AchievementTypes.SubmitChallenge);
        AchievementTracker.Advance(call, AchievementTypes.ItemsPlacedSubmittedChallenge, items.Count(static item => item != 0));
        return Answer(call, entry, isNew: true);
    }

    /// Parses the keys of the items. Null if one is invalid.
    static List<int>? ReadItems(List<string>? keys)
    {
        var items = new List<int>();
        foreach (string key in keys ?? [])
        {
            if (key.Split('_') is not [var table, var item] || table != $"{ConstTables.Items}") return null;
            if (!int.TryParse(item, CultureInfo.InvariantCulture, out int id)) return null;
            items.Add(id);
        }
        return items;
    }

    /// Items that the garden uses up. Where they are free, at most as many as the player owns.
    static List<LineItemAdjustmentDto> CountUsed(Holdings holdings, List<int> items, bool isFree) =>
        [.. from one in items.Where(static item => item != 0).CountBy(static item => item)
            let item = Goods.Item(one.Key, one.Value)
            select isFree ? Goods.Some(item.CommodityKey, Math.Min(item.Quantity, holdings.Balance(item.CommodityKey!))) : item];

    static Error? Validate(Call call, Challenge challenge, List<int> items, List<(int Lender, int Item)> borrowed, List<LineItemAdjustmentDto> used)
    {
        var holdings = Holdings.Of(call);
        if (call.Now < challenge.From) return VerrowErrors.Entry.EventNotStarted;
        if (call.Now >= challenge.Until) return VerrowErrors.Entry.EventEnded;
        if (Progress.Of(call.Data, call.PlayerId, holdings).Level < challenge.Level)
            return VerrowErrors.Entry.FailedToAddEntry.WithMessage($"The player hasn't reached level {challenge.Level}");
        if (Lending.Validate(call, borrowed) is { } fault) return fault;
        return Admission.Validate(challenge, items)
            ?? (used.Exists(one => holdings.Balance(one.CommodityKey!) < one.Quantity) ? VerrowErrors.Entry.UserCantAfford : null);
    }

    static Response<SubmitEntryResponse> Answer(Call call, Entry entry, bool isNew)
    {
        var challenge = entry.Challenge;
        var holdings = Holdings.Of(call);
        // The id of the entry as the transaction's id makes sure that it is paid only once.
        var paid = holdings.Change(
            new(VerrowLedgerEntryType.EventCurrencyEarn, VerrowReferenceType.Challenge, $"{challenge.Id}") { TransactionId = entry.Id },
            (isNew ? Prices.EntryRewards(challenge.Type).Concat(FairRoutes.GetEntryTokens(call, challenge, entry.Items)) : Prices.EntryRewards(challenge.Type))
                .Where(reward => reward.CommodityKey != GiftRoutes.GiftKey || GiftRoutes.IsReady(call)));
        if (paid is not { Data: { } given }) return paid.Error!;
        return new SubmitEntryResponse
        {
            EntryId = entry.Id, Image = call.GetPictureUrl(entry), SubmittedAt = entry.Submitted, AlreadySubmitted = !isNew,
            Adjustments = given.Adjustments?.Adjustments, PlayerLevelStatus = Progress.Of(call.Data, call.PlayerId, holdings),
            InventoryStatus = given.ToInventoryResponse(),
            SeriesProgress = challenge.Series == 0 ? null : new SeriesProgressResponse
            {
                CompletedChallengeIds =
                    [.. Entries.Of(call).By(call.PlayerId).Where(one => one.Challenge.Series == challenge.Series).Select(static one => one.Challenge.Id)],
            },
        };
    }

    // ---- lists and pictures ----

    /// Has the picture of the player's own garden rendered again. A timestamp in the new address keeps caches from returning the old picture.
    static Response<RerenderResponse> Rerender(Call call, RerenderRequest request)
    {
        var entries = Entries.Of(call);
        if (entries.Find($"{call.PlayerId}_{request.EntryId}") is not { } entry) return VerrowErrors.Entry.EntryNotFound;
        if (call.IsWithin(minRerenderInterval, entry.PictureTime)) return VerrowErrors.Entry.EntryRerenderSpam;
        entries.SavePictureTime(entry = entry with { PictureTime = call.Now });
        call.WhenCommitted(() => call.Service<Album>().Forget(entry));
        return new RerenderResponse { RenderUrl = call.GetPictureUrl(entry) };
    }

    /// A page of the entries of the player whom the route names. The query parameter "startId" is the last entry of the page before.
    static List<Entry> PageOf(Call call)
    {
        int player = int.Parse(call.Segment("player"), CultureInfo.InvariantCulture);
        return [.. call.Page(Entries.Of(call).By(player), static entry => entry.Id, "startId", MaxEntries, int.MaxValue)];
    }

    public static GetEntryIdsResponse IdsOf(IEnumerable<Entry> entries) => new() { Ids = [.. entries.Select(static entry => entry.Id)] };

    static Response<GetEntriesResponse> ToResponse(Call call, IEnumerable<Entry> entries) =>
        new GetEntriesResponse { Entries = [.. entries.Select(entry => ToDto(call, entry))] };

    /// Leaves the score out until the voting is over, unless showScore is set.
    public static EntryResultDto ToDto(Call call, Entry entry, bool showScore = false)
    {
        var resultTime = new VotingSchedule(call).ResultTimeOf(entry);
        showScore |= resultTime <= call.Now;
        return new()
        {
            EntryId = entry.Id, Items = [.. entry.Items.Select(static item => Goods.Key(ConstTables.Items, item))],
            ImageUrl = call.GetPictureUrl(entry), SubmittedAt = entry.Submitted,
            // The player's own result stays hidden until its reward is claimed; those of others are visible after the voting.
            RewardsClaimedOn = entry.Player == call.PlayerId ? Mailbox.Of(call).GetClaimTime(ResultLetters.SubjectOf(entry)) : showScore ? resultTime : null,
            Score = showScore ? entry.Score : 0, Rewarded = resultTime <= call.Now,
        };
    }
}
