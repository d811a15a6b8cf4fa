using Hollyrest.Backend.Content;
using Hollyrest.Backend.Economy;
using Hollyrest.Backend.Gardens;
using Verrow.Common.Nurture;

namespace Hollyrest.Backend.Plants;

/// Nursery of one player: plants, claimed prizes of regions, and the sprout that he can share.
sealed class Plantings(Call call)
{
    readonly Database data = call.Data;
    readonly int player = call.PlayerId;

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Plantings (
                Guid TEXT PRIMARY KEY, Player INTEGER NOT NULL REFERENCES Players, Seed INTEGER NOT NULL, Stage INTEGER NOT NULL, Completed TEXT,
                Cans INTEGER NOT NULL DEFAULT 0, IsBoosted INTEGER NOT NULL DEFAULT 0, IsGift INTEGER NOT NULL DEFAULT 0)
            """);
        data.AddColumn("Plantings", "IsSurelyNew INTEGER NOT NULL DEFAULT 0");
        data.Run($"CREATE INDEX IF NOT EXISTS PlantingsByPlayer ON Plantings (Player)");
        data.Run(
            $"CREATE TABLE IF NOT EXISTS RegionPrizes (Player INTEGER NOT NULL REFERENCES Players, Region INTEGER NOT NULL, PRIMARY KEY (Player, Region))");
        data.Run($"CREATE TABLE IF NOT EXISTS Sprouts (Player INTEGER PRIMARY KEY REFERENCES Players, Seed INTEGER NOT NULL, Expires TEXT NOT NULL)");
    }

    public List<Planting> All => data.All(
        $"SELECT Guid, Seed, Stage, Completed, Cans, IsBoosted, IsGift, IsSurelyNew FROM Plantings WHERE Player = {player} ORDER BY rowid",
        static row => new Planting(
            row.GetString(0), row.GetInt32(1), (Growth)row.GetInt32(2), row.TimeOrNull(3),
            row.GetInt32(4), row.GetBoolean(5), row.GetBoolean(6), row.GetBoolean(7)));

    public Planting? Find(string? guid) => All.Find(one => one.Guid == guid);

    /// Plant that grows at the moment; there is only one. Plants whose seed is missing from the content don't count.
    public Planting? Growing => All.Find(static one => !one.IsComplete && one.Seed is not null);

    public bool HasGrown(int seed) => data.Any($"SELECT 1 FROM Plantings WHERE Player = {player} AND Seed = {seed} AND Stage = {(int)Growth.Bloom}");

    /// Ids of all seeds that the player has ever had, even if the packs were used or given away.
    public HashSet<int> Found
    {
        get
        {
            var owned = Holdings.Of(call).ToResponse().OwnedItems;
            return
            [
                .. Seed.All.Where(seed => owned.ContainsKey(seed.PackKey)).Select(static seed => seed.Id),
                .. All.Select(static planting => planting.SeedId),
            ];
        }
    }

    public bool HasFoundAll => !Seed.All.Select(static seed => seed.Id).Except(Found).Any();

    public Planting Add(Seed seed, bool isBoosted = false, bool isGift = false, bool isSurelyNew = false)
    {
        var planting = new Planting(
            Guid.NewGuid().ToString(), seed.Id, isBoosted || isGift ? Growth.Sprout : Growth.Seed, null, 0, isBoosted, isGift, isSurelyNew);
        data.Run(
            $"""
            INSERT INTO Plantings (Guid, Player, Seed, Stage, IsBoosted, IsGift, IsSurelyNew)
            VALUES ({planting.Guid}, {player}, {seed.Id}, {(int)planting.Stage}, {isBoosted}, {isGift}, {isSurelyNew})
            """);
        return planting;
    }

    public Planting Keep(Planting planting)
    {
        data.Run($"UPDATE Plantings SET Stage = {(int)planting.Stage}, Completed = {planting.Completed}, Cans = {planting.Cans} WHERE Guid = {planting.Guid}");
        return planting;
    }

    public void Forget(IEnumerable<int> seeds)
    {
        foreach (int seed in seeds) data.Run($"DELETE FROM Plantings WHERE Player = {player} AND Seed = {seed}");
    }

    // ---- regions ----

    public NurtureCollectionProgressDto ProgressOf(Region region)
    {
        int grown = region.Seeds.Count(seed => HasGrown(seed.Id));
        bool isCollected = data.Any($"SELECT 1 FROM RegionPrizes WHERE Player = {player} AND Region = {region.Id}");
        return new()
        {
            Id = region.Id,
            Progress = grown,
            Unlocked = true,
            PrizeCollected = isCollected,
            IsPrizeClaimable = !isCollected && grown == region.Seeds.Count(),
        };
    }

    public void MarkPrizeClaimed(Region region) => data.Run($"INSERT INTO RegionPrizes (Player, Region) VALUES ({player}, {region.Id})");
    public void ResetPrize(Region region) => data.Run($"DELETE FROM RegionPrizes WHERE Player = {player} AND Region = {region.Id}");

    // ---- the sprout to give away ----

    public SproutDto? Sprout => data.One($"SELECT Seed, Expires FROM Sprouts WHERE Player = {player} AND Expires > {call.Now}",
        static row => new SproutDto { Id = $"{row.GetInt32(0)}", ExpiresOn = row.GetDateTime(1) });

    public SproutDto OfferSprout(int seed)
    {
        data.Run(
            $"""
            INSERT INTO Sprouts (Player, Seed, Expires) VALUES ({player}, {seed}, {call.Now.AddSeconds(NurseryRoutes.ReadSproutSettings(call).BabySproutTimer)})
            ON CONFLICT DO UPDATE SET Seed = excluded.Seed, Expires = excluded.Expires
            """);
        return Sprout!;
    }

    public void GiveSproutAway() => data.Run($"DELETE FROM Sprouts WHERE Player = {player}");
}
