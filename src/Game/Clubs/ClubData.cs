using System.Globalization;

namespace Hollyrest;

/// A club. Image is the id of an image in the content; UserIds is null while the members are unknown.
public sealed record ClubData(string Id, string Name, string? Image, List<int>? UserIds)
{
    /// Path of the club's image; null if it has none.
    public string? Picture => AssetManager.GetPath(int.TryParse(Image, CultureInfo.InvariantCulture, out int id) ? id : 0);
}
