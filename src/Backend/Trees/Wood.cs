using Hollyrest.Backend.Neighbours;
using Verrow.Common.OneTreePlanted;
using static Verrow.Common.OneTreePlanted.OneTreePlantedEnums;

namespace Hollyrest.Backend.Trees;

/// All planted trees. Those of neighbours aren't stored but calculated: each neighbour plants one every few weeks, always in the same region.
sealed class Wood(Call call)
{
    const int NeighboursAtWork = 2;

    static readonly DateTime startTime = new(2025, 3, 20, 0, 0, 0, DateTimeKind.Utc);
    static readonly OneTreePlantedLocation[] regions = Enum.GetValues<OneTreePlantedLocation>();

    readonly Database data = call.Data;

    public static void Prepare(Database data)
    {
        data.Run(
            $"""
            CREATE TABLE IF NOT EXISTS Trees (
                Id INTEGER PRIMARY KEY AUTOINCREMENT, Player INTEGER NOT NULL REFERENCES Players,
                Region INTEGER NOT NULL, Planted TEXT NOT NULL)
            """);
        data.Run($"CREATE INDEX IF NOT EXISTS TreesByPlayer ON Trees (Player)");
    }

    /// Plants a tree and returns its id.
    public string Plant(OneTreePlantedLocation region) => data.One(
        $"INSERT INTO Trees (Player, Region, Planted) VALUES ({call.PlayerId}, {(int)region}, {call.Now}) RETURNING Id", static row => row.GetString(0))!;

    public OneTreePlantedLocation RegionOf(string? tree) =>
        data.One($"SELECT Region FROM Trees WHERE Id = {tree}", static row => (OneTreePlantedLocation)row.GetInt32(0));

    /// Ids of the neighbours who planted a tree most recently.
    public IEnumerable<int> LatestNeighbours => Neighbour.All.OrderBy(LastPlanting).Take(NeighboursAtWork).Select(static neighbour => neighbour.Id);

    public OneTreePlantedStatusResponse StatusOf(params int[] planters) => new()
    {
        CommunityCount = data.One($"SELECT COUNT(*) FROM Trees", static row => row.GetInt64(0)) + Neighbour.All.Sum(neighbour => (long)CountOf(neighbour)),
        UsersStatus = planters.Distinct().ToDictionary(static planter => planter,
            planter => ToStatus(Neighbour.Find(planter) is { } neighbour ? [(FavouriteOf(neighbour), CountOf(neighbour))] : PlantedBy(planter))),
    };

    public int CountOf(int planter) => Neighbour.Find(planter) is { } neighbour ? CountOf(neighbour) : PlantedBy(planter).Sum(static one => one.Item2);

    static OneTreePlantedUserStatus ToStatus(List<(OneTreePlantedLocation Region, int Count)> planted) => new()
    {
        UserCount = planted.Sum(static one => one.Count),
        LocationCount = planted.ConvertAll(static one => new OneTreePlantedLocationStatus { Id = (int)one.Region, Name = $"{one.Region}", Count = one.Count }),
    };

    List<(OneTreePlantedLocation, int)> PlantedBy(int player) => data.All(
        $"SELECT Region, COUNT(*) FROM Trees WHERE Player = {player} GROUP BY Region ORDER BY Region",
        static row => ((OneTreePlantedLocation)row.GetInt32(0), row.GetInt32(1)));

    static TimeSpan PlantingIntervalOf(Neighbour neighbour) => TimeSpan.FromHours(400 + neighbour.Id * 97 % 1100);

    static OneTreePlantedLocation FavouriteOf(Neighbour neighbour) => regions[neighbour.Id * 31 % regions.Length];

    int CountOf(Neighbour neighbour) => (int)Math.Max(0, (call.Now - startTime) / PlantingIntervalOf(neighbour));

    TimeSpan LastPlanting(Neighbour neighbour) => TimeSpan.FromTicks(Math.Max(0, (call.Now - startTime).Ticks) % PlantingIntervalOf(neighbour).Ticks);
}
