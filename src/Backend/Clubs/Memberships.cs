using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Configuration;
using Hollyrest.Backend.Content;
using Kinloft.Common.Modules.Clubs;
using Verrow.Common.Clubs;

namespace Hollyrest.Backend.Clubs;

/// Stores which club each player has joined. The club of a neighbour isn't stored, as it follows from the week.
static class Memberships
{
    const int Offered = 3;

    public static void Prepare(Database data) =>
        data.Run($"CREATE TABLE IF NOT EXISTS ClubMembers (Player INTEGER PRIMARY KEY REFERENCES Players, Club TEXT NOT NULL, Joined TEXT NOT NULL)");

    public static Club? Of(Call call, int player) =>
        Club.Find(call.Data.One($"SELECT Club FROM ClubMembers WHERE Player = {player}", static row => row.GetString(0)));

    public static List<(int Id, DateTime Joined)> In(Call call, Club club) =>
    [
        .. club.NeighboursAt(call.Now),
        .. call.Data.All($"SELECT Player, Joined FROM ClubMembers WHERE Club = {club.Id} ORDER BY Joined, Player",
            static row => (row.GetInt32(0), row.GetDateTime(1))),
    ];

    public static IEnumerable<int> Others(Call call, int player) => Of(call, player) is { } club
        ? In(call, club).Select(static member => member.Id).Where(member => member != player)
        : [];

    static int GetMaxMembers(Call call) => ConfigurationRoutes.Find(call, "clubs_maximum_members", Club.MaxMembers);

    public static bool IsFull(Call call, Club club) => In(call, club).Count >= GetMaxMembers(call);

    public static void Join(Call call, Club club) =>
        call.Data.Run($"INSERT INTO ClubMembers (Player, Club, Joined) VALUES ({call.PlayerId}, {club.Id}, {call.Now})");
    public static void Leave(Call call) => call.Data.Run($"DELETE FROM ClubMembers WHERE Player = {call.PlayerId}");

    /// Clubs with a free place: one for each of the styles of which the player has used most items.
    public static IEnumerable<Club> Suggest(Call call)
    {
        var built = Entries.Of(call).By(call.PlayerId).SelectMany(static garden => garden.Items).Select(Items.Find).OfType<Item>().ToList();
        return Club.All.Where(club => !IsFull(call, club)).DistinctBy(static club => club.Taste)
            .OrderByDescending(club => built.Count(item => (item.Styles & club.Taste) != 0)).Take(Offered);
    }

    public static VerrowClubDto ToDto(Call call, Club club) => new()
    {
        Id = club.Id, Name = club.Name, MembersCapacity = GetMaxMembers(call),
        Members = [.. In(call, club).Select(static member => new ClubMemberDto { UserId = member.Id, Joined = member.Joined })],
    };
}
