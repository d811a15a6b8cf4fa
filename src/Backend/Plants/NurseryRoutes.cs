using System.Globalization;
using Hollyrest.Backend.Achievements;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Gardens;
using Hollyrest.Backend.Players;
using Stage;
using Verrow.Common;
using Verrow.Common.Configuration;
using Verrow.Common.Constants;
using Verrow.Common.Infrastructure;
using Verrow.Common.Nurture;
using static Verrow.Common.Achievements.AchievementEnums;

namespace Hollyrest.Backend.Plants;

/// Routes of the nursery, where players grow plants from seed packs by watering them, stage by stage. Grown plants become items for gardens.
static class NurseryRoutes
{
    /// Address with the version of the rules that the game expects. There is only one version, so it is ignored.
    public const string Route = "nurture/{version}";

    public static void MapNursery(this IEndpointRouteBuilder server)
    {
        Plantings.Prepare(server.Data);

        server.Get($"{Route}/status", static call => Status(call));
        server.Post<GrowRequest>($"{Route}/start", Start);
        server.Post<GrowRequest>($"{Route}/grow", Grow);
        server.Post<OpenSeedFromCollectionRequest>($"{Route}/collection/open", StartFromRegion);
        server.Post<BuyWaterCanRequest>($"{Route}/watering-can/buy", BuyCan);
        server.Post<BuyWaterCanRequest>($"{Route}/watering-can/consume", UseCans);
        server.Get($"{Route}/collection/available",
            static call => Response.Success(new AvailableNurtureCollectionResponse { AvailableNurtureCollections = [.. Region.All.Append(Region.Next).Select(ToDto)] }));
        server.Post<NurtureClaimCollectionRequest>($"{Route}/collection/claim", ClaimPrize);
        server.Post($"{Route}/sprout/claim", ClaimSprout);
        server.MapSeedBoxes();
        if (Product.IsDebugBuild) server.MapNurseryTools();
    }

    public static Response<NurtureStatusResponse> Status(Call call)
    {
        var nursery = new Plantings(call);
        var plantings = nursery.All.ToLookup(static one => one.IsComplete, static one => one.ToDto());
        return new NurtureStatusResponse
        {
            NurtureInProgress = [.. plantings[false]],
            NurtureCompleted = [.. plantings[true]],
            NurtureCollectionProgress = [.. Region.All.Select(nursery.ProgressOf)],
            Sprout = nursery.Sprout,
        };
    }

    static NurtureCollectionDto ToDto(Region region) => new()
    {
        Id = region.Id,
        Name = $"{region.Name}",
        NurtureIds = [.. region.Seeds.Select(static seed => seed.Id)],
        Rewards = region == Region.Next ? [] : [.. region.Prize],
        Unlocked = region != Region.Next,
    };

    // ---- growing ----

    static Response<GrowResponse> Start(Call call, GrowRequest request) =>
        Seed.Find(request.NurtureId) is { } seed ? Start(call, seed, [Goods.SeedPack(seed, -1)]) : VerrowErrors.Nurture.InvalidNurtureId;

    /// Starts a plant for a seed pack and the boosts that the player uses.
    static Response<GrowResponse> Start(Call call, Seed seed, List<LineItemAdjustmentDto> price)
    {
        var nursery = new Plantings(call);
        if (nursery.Growing is not null) return VerrowErrors.Nurture.NurtureInProgress;
        var paid = Holdings.Of(call).Change(
            new(VerrowLedgerEntryType.NurturePlantSeed, VerrowReferenceType.Nursery, $"{seed.Id}"),
            [Goods.Water(-ConfigurationRoutes.Find(call, "nurture_initial_stage_cost", Prices.WaterForPlanting)), .. price]);
        if (paid.Error is { } error) return error;
        var planting = nursery.Add(seed, isBoosted: Uses(ConstCurrency.SproutBoost), isSurelyNew: Uses(ConstCurrency.GuaranteeNewBoost));
        return new GrowResponse
        {
            Progress = planting.ToDto(),
            Inventory = paid.Data!.ToInventoryResponse(),
            NurtureCollectionProgress = nursery.ProgressOf(seed.Region),
            Sprout = nursery.Sprout,
        };

        bool Uses(int boost) => price.Exists(one => one.CommodityKey == Goods.Currency(boost, 0).CommodityKey);
    }

    /// Starts a random one of the player's seed packs from a region. Boosts let the plant begin as a sprout, or make it one that the player hasn't found yet.
    static Response<GrowResponse> StartFromRegion(Call call, OpenSeedFromCollectionRequest request)
    {
        if (Region.All.FirstOrDefault(region => region.Id == request.NurtureCollectionId) is not { } region)
            return VerrowErrors.NurtureCollection.NurtureCollectionNotUnlocked;
        List<LineItemAdjustmentDto> boosts = request.UseSproutBoost ? [Goods.Currency(ConstCurrency.SproutBoost, -1)] : [];
        if (request.UseGuaranteeNewBoost) return StartUnknown(call, region, [Goods.Currency(ConstCurrency.GuaranteeNewBoost, -1), .. boosts]);
        var holdings = Holdings.Of(call);
        Seed[] packs = [.. region.Seeds.Where(seed => holdings.Balance(seed.PackKey) > 0)];
        if (packs is []) return VerrowErrors.NurtureCommodity.UserCantAfford;
        var seed = GameRandom.Shared.GetItems(packs, 1)[0];
        return Start(call, seed, [Goods.SeedPack(seed, -1), .. boosts]);
    }

    /// Starts a plant that the player hasn't found yet. It costs the seed pack of which he has most, but never the last one of a plant that he hasn't grown.
    static Response<GrowResponse> StartUnknown(Call call, Region region, List<LineItemAdjustmentDto> boosts)
    {
        var (nursery, holdings) = (new Plantings(call), Holdings.Of(call));
        var found = nursery.Found;
        List<Seed> unknown = [.. region.Seeds.Where(seed => !found.Contains(seed.Id))];
        if (unknown is []) return VerrowErrors.SeedPackBox.NoAvailableNurtureIdForGuaranteeNewSeedPack;
        var (pack, spare) = region.Seeds
            .Select(seed => (Pack: seed, Spare: holdings.Balance(seed.PackKey) - (nursery.HasGrown(seed.Id) ? 0 : 1)))
            .MaxBy(static one => one.Spare);
        if (spare < 1) return VerrowErrors.NurtureCommodity.UserCantAfford;
        var seed = SeedDraw.Pick(unknown, GameRandom.Shared);
        var started = Start(call, seed, [Goods.SeedPack(pack, -1), .. boosts]);
        if (started.Error is null) SeedRequests.Withdraw(call, [seed]);
        return started;
    }

    static Response<GrowResponse> Grow(Call call, GrowRequest request)
    {
        var nursery = new Plantings(call);
        if (nursery.Find(request.Guid) is not { } planting) return VerrowErrors.Nurture.InvalidNurtureGuid;
        if (planting.Seed is not { } seed) return VerrowErrors.Nurture.NurtureNotActive;
        if (planting.IsComplete) return VerrowErrors.Nurture.NurtureIsComplete;

        var next = planting.Stage + 1;
        List<LineItemAdjustmentDto> changes = [Goods.Water(-GetWaterCost(call, nursery, planting, next))];
        if (next == Growth.Bloom) changes.Add(Goods.Item(seed.Item.Id, Prices.PiecesPerPurchase));
        var paid = Holdings.Of(call).Change(
            new(VerrowLedgerEntryType.NurtureGrownItem, VerrowReferenceType.Nursery, $"{seed.Id}", VerrowLedgerEntryType.NurtureSpendWater), changes);
        if (paid.Error is { } error) return error;

        var grown = nursery.Keep(planting with { Stage = next, Completed = next == Growth.Bloom ? call.Now : null });
        if (grown.IsComplete) AchievementTracker.Advance(call, AchievementTypes.PlantsGrown);
        return new GrowResponse
        {
            Progress = grown.ToDto(), Inventory = paid.Data!.ToInventoryResponse(), NurtureCollectionProgress = nursery.ProgressOf(seed.Region),
            Sprout = nursery.Sprout ?? (next == Growth.Sprout ? nursery.OfferSprout(seed.Id) : null),
        };
    }

    /// Returns the water that a stage costs. A player's first plant costs less, with separate settings if it was a gift.
    static int GetWaterCost(Call call, Plantings nursery, Planting planting, Growth stage)
    {
        var terms = planting.IsGift && ReadSproutSettings(call).WaterOverride is { Enabled: true } ofGift
            ? ofGift
            : ConfigurationRoutes.Read<FirstNurtureConfigData>(call.Data, "first_nurture_water_threshold_override");
        return nursery.All.Count == 1 && terms.HasCostFor((int)stage)
            ? terms.WaterCostThresholds[(int)stage]
            : Prices.WaterForGrowing(planting.Seed!.Rarity, stage);
    }

    public static NurseryBabySproutShareConfigData ReadSproutSettings(Call call) =>
        ConfigurationRoutes.Read<NurseryBabySproutShareConfigData>(call.Data, "nursery_baby_sprout_share");

    // ---- watering cans ----

    static Response<BuyWaterCanResponse> BuyCan(Call call, BuyWaterCanRequest request) => ToCanResponse(Holdings.Of(call).Change(
        new(VerrowLedgerEntryType.NurtureWateringCan, VerrowReferenceType.WateringCan, request.NurtureGuid) { TransactionId = request.TransactionId },
        [Goods.Diamonds(-WateringCanSale.PriceOf(call)), Goods.Currency(ConstCurrency.WaterCan, 1)]));

    /// Uses as many watering cans as the next stage needs, or a single one if the player has fewer. Fails if the water has reached its cap.
    static Response<BuyWaterCanResponse> UseCans(Call call, BuyWaterCanRequest request)
    {
        var (nursery, holdings) = (new Plantings(call), Holdings.Of(call));
        if (holdings.Find(request.TransactionId) is { } poured) return ToCanResponse(poured);
        if (nursery.Find(request.NurtureGuid) is not { IsComplete: false, Seed: not null } planting) return VerrowErrors.Nurture.InvalidNurtureGuid;
        long missing = GetWaterCost(call, nursery, planting, planting.Stage + 1) - holdings.Balance(Goods.WaterKey);
        if (holdings.IsFull(Goods.WaterKey)) return VerrowErrors.Nurture.UnableToConsumeWater;
        int inCan = WateringCanSale.WaterPerCan(call), needed = inCan > 0 ? (int)Math.Max(1, (missing + inCan - 1) / inCan) : 1;
        var can = Goods.Currency(ConstCurrency.WaterCan, 0);
        int used = holdings.Balance(can.CommodityKey!) >= needed ? needed : 1;

        var reason = new Reason(VerrowLedgerEntryType.NurtureSpendWateringCan, VerrowReferenceType.WateringCan, planting.Guid);
        if (holdings.Change(reason, [Goods.Currency(ConstCurrency.WaterCan, -used)]).Error is { } error) return error;
        nursery.Keep(planting with { Cans = planting.Cans + used });
        return ToCanResponse(holdings.Change(reason with { TransactionId = request.TransactionId }, [Goods.Water(used * inCan)]));
    }

    static Response<BuyWaterCanResponse> ToCanResponse(Response<InventoryTransactionResponse> change) => change.Error is { } error
        ? error
        : new BuyWaterCanResponse { Inventory = change.Data!.ToInventoryResponse() };

    // ---- prizes ----

    static Response<NurtureClaimCollectionResponse> ClaimPrize(Call call, NurtureClaimCollectionRequest request)
    {
        var nursery = new Plantings(call);
        if (Region.All.FirstOrDefault(region => region.Id == request.CollectionId) is not { } region || !nursery.ProgressOf(region).IsPrizeClaimable)
            return VerrowErrors.NurtureCollection.NurtureCollectionNotReadyToClaim;
        var given = Holdings.Of(call).Change(
            new(VerrowLedgerEntryType.NurtureCollectionReward, VerrowReferenceType.NurtureCollectionClaim, $"{region.Id}"), region.Prize);
        if (given.Error is { } error) return error;
        nursery.MarkPrizeClaimed(region);
        return new NurtureClaimCollectionResponse { Inventory = given.Data!.ToInventoryResponse(), NurtureCollectionProgress = nursery.ProgressOf(region) };
    }

    /// Rewards the player for a sprout that a friend has accepted. A token in the inventory stands for each.
    static Response<SproutClaimResponse> ClaimSprout(Call call)
    {
        var holdings = Holdings.Of(call);
        var (id, friend) = call.Data.One($"SELECT rowid, Player FROM Invitations WHERE Inviter = {call.PlayerId} AND Sprout = 1 ORDER BY Time LIMIT 1",
            static row => (row.GetInt64(0), row.GetInt32(1)));
        var reason = new Reason(VerrowLedgerEntryType.SproutInviterReward, VerrowReferenceType.Nursery, $"{friend}");
        if (holdings.Change(reason, [Goods.Currency(ConstCurrency.Sprout, -1)]).Error is { } error) return error;
        call.Data.Run($"UPDATE Invitations SET Sprout = 2 WHERE rowid = {id}");
        return new SproutClaimResponse
        {
            Profile = ProfileRoutes.Find(call, friend),
            Inventory = holdings.Change(reason, [Goods.Water(ReadSproutSettings(call).WaterReward)]).Data!.ToInventoryResponse(),
        };
    }

    /// Gives a new player the sprout that came with a friend's invitation, and water as a reward. The friend gets a token for his own reward.
    public static void GiveInvitationSprout(Call call, int inviter, string? plant)
    {
        var nursery = new Plantings(call);
        if (!int.TryParse(plant, CultureInfo.InvariantCulture, out int id) || Seed.Find(id) is not { } seed || nursery.All.Count > 0) return;
        nursery.Add(seed, isGift: true);
        Holdings.Of(call).Change(
            new(VerrowLedgerEntryType.SproutInviterReward, VerrowReferenceType.Nursery, $"{inviter}"), [Goods.Water(ReadSproutSettings(call).WaterReward)]);
        GiveSproutToken(call, inviter, call.PlayerId);
    }

    /// Gives the player a token for a shared sprout that a friend has accepted.
    public static void GiveSproutToken(Call call, int player, int friend)
    {
        call.Data.Run($"UPDATE Invitations SET Sprout = 1 WHERE Player = {friend}");
        Holdings.Of(call, player).Change(
            new(VerrowLedgerEntryType.SproutInviterReward, VerrowReferenceType.Nursery, $"{friend}"), [Goods.Currency(ConstCurrency.Sprout, 1)]);
    }
}
