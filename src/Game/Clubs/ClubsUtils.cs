using Verrow.Common.Clubs;

namespace Hollyrest;

/// Converts club data from the server.
public static class ClubsUtils
{
    public static List<ClubData> ToClubDataList(List<VerrowClubDto>? clubs) => [.. (clubs ?? []).Select(ToClubData)];

    public static ClubData ToClubData(VerrowClubDto club) =>
        new(club.Id ?? "", ToClubName(club.Name), club.Image, club.Members?.ConvertAll(static member => member.UserId));

    /// The name itself stays on one line.
    public static string ToClubName(string? name) => $"{name?.Replace(' ', GameConstants.Icons.nbsp[0])} {StringConstants.Clubs.Club}";
}
