using System.Globalization;

namespace Hollyrest;

/// A club. Its picture is the number of one in the content; the members can be unknown.
public sealed record ClubData(string Id, string Name, string? Image, List<int>? UserIds)
{
    /// Where that lies. Null without one.
    public string? Picture => AssetManager.GetPath(int.TryParse(Image, CultureInfo.InvariantCulture, out int id) ? id : 0);
}
