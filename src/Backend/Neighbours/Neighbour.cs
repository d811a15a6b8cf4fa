using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;
using Hollyrest.Backend.Levels;
using Hollyrest.Backend.Players;
using Verrow.Common.Dtos;

namespace Hollyrest.Backend.Neighbours;

/// Player simulated by the server, with a name, a level, a taste and a degree of care.
sealed record Neighbour(int Id, string Name, int Level, GardenStyle Taste, Hue Colours, float Care)
{
    /// Lowest id of neighbours, far above those of players.
    const int First = 1_000_000;
    const int Count = 300;

    /// Multiples of the golden ratio have fractional parts that are spread evenly.
    const double GoldenRatio = 1.618033988749895;

    public static IReadOnlyList<Neighbour> All { get; } = [.. Enumerable.Range(0, Count).Select(Make)];

    static Neighbour Make(int number)
    {
        var random = new Random(number);
        float care = random.NextSingle();
        return new(
            First + number, Names.Of(number), 1 + (int)(45 * Math.Pow(random.NextSingle(), 2) * (0.3f + 0.7f * care)),
            random.GetItems(Enum.GetValues<GardenStyle>(), 1)[0], random.GetItems([.. Palette.All], 1)[0], care);
    }

    public static Neighbour? Find(int id) => id >= First && id < First + Count ? All[id - First] : null;

    /// Returns random numbers that are always the same for this neighbour and challenge.
    public Random CreateRandomFor(Challenge challenge)
    {
        // Similar seeds give similar first numbers, so the bits are mixed.
        ulong seed = (ulong)Id * 0x9E3779B97F4A7C15 + (ulong)challenge.Id * 0xC2B2AE3D27D4EB4F;
        return new((int)((seed ^ seed >> 29) * 0xBF58476D1CE4E5B9 >> 33));
    }

    public bool HasPicture => Id % 4 != 3;

    public ProfileDto ToDto(Call call)
    {
        var profile = ToDto();
        profile.UserPicture = PictureRoutes.Of(call, Id);
        return profile;
    }

    public ProfileDto ToDto() => new()
    {
        Id = Id, Name = Name, DisplayName = Name, PlayerType = PlayerType.Bot, Created = DateTime.UnixEpoch.AddYears(52).AddDays(Id % 1000),
        XpStatus = new() { Level = Level, Xp = Experience, Variant = LevelTable.Current.Variant },
        StarScore = Stars, NumEntries = 9 * Level, NumVotingRounds = 14 * Level, SelectedTitleId = TitleId,
    };

    /// Experience points, which lie somewhere between the neighbour's level and the next.
    long Experience
    {
        get
        {
            long reached = LevelTable.Current.GetCommonLevel(Level)!.RequiredXp, next = LevelTable.Current.GetCommonLevel(Level + 1)!.RequiredXp;
            return reached + (long)((next - reached) * (0.05 + 0.9 * (Id * GoldenRatio % 1)));
        }
    }

    /// Title of neighbours from level 8 on; 0 for none.
    int TitleId => Level switch { >= 20 => Title.All[2].Id, >= 8 => Title.All[0].Id, _ => 0 };

    /// Average score of the neighbour's gardens in stars.
    double Stars => Math.Round(2.8 + 1.95 * Math.Pow(Care, 0.65), 2);
}
