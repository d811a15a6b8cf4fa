using Hollyrest.Backend.Content;
using Hollyrest.Backend.Neighbours;

namespace Hollyrest.Backend.Clubs;

/// A club of neighbours who like the same style. Every week the longest-standing one leaves, and a new one joins.
sealed class Club
{
    /// Maximum number of members, unless the settings name another.
    public const int MaxMembers = 20;

    static readonly TimeSpan week = TimeSpan.FromDays(7);

    readonly Neighbour[] fans;
    readonly int first, size;

    Club(string name, GardenStyle taste, Neighbour[] fans, int first, int size) =>
        (Name, Taste, this.fans, this.first, this.size) = (name, taste, fans, first, size);

    /// The game puts the word "Club" behind it.
    public string Name { get; }

    public GardenStyle Taste { get; }
    public string Id => Name.ToLowerInvariant().Replace(' ', '-');

    /// All clubs with their number of neighbours. The clubs of one taste can't have more members than share it, about thirty, or somebody would be in two.
    public static IReadOnlyList<Club> All { get; } =
    [
        .. Make(GardenStyle.Rustic, ("Early Waterers", 12), ("Muddy Boots", 9), ("Rhubarb and Rain", 8)),
        .. Make(GardenStyle.Cottage, ("Honeysuckle Gate", 11), ("Old Rose Lovers", 10), ("Tea and Foxgloves", 8)),
        .. Make(GardenStyle.Woodland, ("Fern and Lantern", 13), ("Mossy Steps", 8), ("Mushroom Morning", 8)),
        .. Make(GardenStyle.Jungle, ("Warm Rain", 11), ("Big Leaves", 9), ("Orchid Night", 9)),
        .. Make(GardenStyle.Formal, ("Straight Hedges", 20), ("Sunday Shears", 9)),
        .. Make(GardenStyle.Japanese, ("Quiet Pond", 16), ("Maple Evening", 13)),
        .. Make(GardenStyle.Mediterranean, ("Lemon Courtyard", 20), ("Olive Hour", 8)),
        .. Make(GardenStyle.Moorish, ("Singing Fountain", 15), ("Blue Tiles", 14)),
        .. Make(GardenStyle.Desert, ("Prickly Friends", 18), ("One Drop a Week", 11)),
        .. Make(GardenStyle.Modern, ("Three Good Pots", 19), ("Clean Gravel", 10)),
    ];

    static IEnumerable<Club> Make(GardenStyle taste, params (string Name, int Size)[] clubs)
    {
        Neighbour[] fans = [.. Neighbour.All.Where(neighbour => neighbour.Taste == taste)];
        int first = 0;
        foreach (var (name, size) in clubs)
        {
            yield return new(name, taste, fans, first, size);
            first += size;
        }
    }

    public static Club? Find(string? id) => All.FirstOrDefault(club => club.Id == id);

    /// Neighbours in the club at that time, the longest-standing first.
    public IEnumerable<(int Neighbour, DateTime Joined)> NeighboursAt(DateTime now)
    {
        int weeks = (int)((now - DateTime.UnixEpoch) / week);
        return Enumerable.Range(0, size).Select(place =>
            (fans[(weeks + first + place) % fans.Length].Id, DateTime.UnixEpoch + (weeks - size + 1 + place) * week));
    }
}
