using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Levels;
using Kinloft.Common.Ads;
using Verrow.Common.Ads;
using Verrow.Common.Configuration;

namespace Hollyrest.Backend.Ads;

/// Pays for videos that were watched to the end, up to a daily limit at each place. Days are those of the player's time zone.
static class VideoRoutes
{
    const int MaxTokenLength = 64;

    public static void MapVideos(this IEndpointRouteBuilder server)
    {
        server.Data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Videos (
                Player INTEGER NOT NULL REFERENCES Players, Place TEXT NOT NULL, Day TEXT NOT NULL, Count INTEGER NOT NULL, PRIMARY KEY (Player, Place, Day))
            """);
        server.Get("rewarded-ads/verrow-config", GetPlacements);
        server.Post<ClaimVideoIncentiveRequest>("rewarded-ads/claim", Claim);
    }

    static Response<VerrowRewardedAdsResponse> GetPlacements(Call call)
    {
        var counts = CountToday(call);
        return new VerrowRewardedAdsResponse
        {
            Placements = [.. VideoPlacement.All.Select(static placement => placement.ToDto())],
            WatchCountsByPlacement = counts, WatchCountReset = GetResetTime(call),
            // Contrary to its name, the game reads this as true while the first video of the day is still to come.
            WatchedFirstDaily = !counts.ContainsKey(ConstAdsPlacements.StoreVideo),
        };
    }

    /// Idempotent: a claim token is paid once, however often and late the game sends it.
    static Response<RewardedAdsDirectClaimResponse> Claim(Call call, ClaimVideoIncentiveRequest request)
    {
        if (request.AdClaimToken is not { Length: > 0 and <= MaxTokenLength } token) return Errors.General.ParameterValidationFailed;
        var holdings = Holdings.Of(call);
        string transaction = $"video {token}";
        if (holdings.Find(transaction) is { } paid) return Answer(call, paid);
        if (VideoPlacement.Find(request.Placement) is not { } placement) return Errors.General.EntityNotFound;
        var terms = placement.GetConfig(call);
        if (Progress.Of(call.Data, call.PlayerId, holdings).Level < terms.MinLevel) return Errors.Store.PrerequisitesNotMet;
        int count = CountToday(call).GetValueOrDefault(placement.Name);
        if (count >= terms.DailyCap) return Errors.Offerwall.ReachedAllowedLimit;

        var reason = new Reason(LedgerEntryType.IncentivizedVideoWatched, ReferenceType.RewardedVideoPlacement, placement.Name) { TransactionId = transaction };
        var change = holdings.Change(reason, count == 0 && placement.FirstReward is { } first ? [first] : Draw(terms.Rewards));
        if (change.Data is not { } given) return change.Error!;
        call.Data.Run(
            $"""
            INSERT INTO Videos (Player, Place, Day, Count) VALUES ({call.PlayerId}, {placement.Name}, {call.Today}, 1)
            ON CONFLICT DO UPDATE SET Count = Count + 1
            """);
        return Answer(call, given);
    }

    /// Draws one of the rewards by their weights. Commodities that don't exist are left out.
    static List<LineItemAdjustmentDto> Draw(IEnumerable<WeightedCommodityData> rewards)
    {
        var possible = rewards.Select(static one => (one.Weight, Reward: Goods.Some(one.CommodityKey, one.Quantity)))
            .Where(static one => Commodities.CanBeGiven(one.Reward)).ToList();
        float left = GameRandom.Shared.NextSingle() * possible.Sum(static one => one.Weight);
        return [.. possible.SkipWhile(one => (left -= one.Weight) >= 0).Concat(possible).Take(1).Select(static one => one.Reward)];
    }

    static RewardedAdsDirectClaimResponse Answer(Call call, InventoryTransactionResponse given) =>
        new() { InventoryTransactionResponse = given, WatchCountsByPlacement = CountToday(call), WatchCountReset = GetResetTime(call) };

    /// Number of videos watched today, by place. Places without any are missing.
    static Dictionary<string, int> CountToday(Call call) =>
        call.Data.All($"SELECT Place, Count FROM Videos WHERE Player = {call.PlayerId} AND Day = {call.Today}",
            static row => KeyValuePair.Create(row.GetString(0), row.GetInt32(1)))
            .ToDictionary();

    /// Time when the daily limits start over, converted to Pacific time as the game expects.
    static DateTime GetResetTime(Call call) => DateTime.SpecifyKind(call.StartOfDay(call.Today.AddDays(1)), DateTimeKind.Utc).UtcToPst();
}
