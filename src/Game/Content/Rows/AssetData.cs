using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Maps an asset's id, by which other tables refer to it, to its path. Assets are images, models, sounds and videos.
public sealed class AssetData : IFromSql
{
    public static readonly List<string> Columns = ["id", "name", "path", "localized"];

    public int Id { get; private set; }
    public string Name { get; private set; } = "";
    public string Path { get; private set; } = "";

    /// Whether the asset exists in a separate version for each language.
    public bool Localized { get; private set; }

    public void FromSQL(SqliteDataReader reader)
    {
        try { (Id, Name, Path, Localized) = (reader.ReadInt(0), reader.GetText(1), reader.GetText(2), reader.GetBool(3)); }
        catch (Exception exception) { Output.Exception(exception, $"Asset {Id} is damaged"); }
    }
}

/// A set of sounds, of which one is picked at random.
public sealed class AudioCollectionData : IFromSql
{
    public int Id { get; private set; }
    public string Name { get; private set; } = "";
    public List<int> Ids { get; private set; } = [];

    public void FromSQL(SqliteDataReader reader) =>
        (Id, Name, Ids) = (reader.ReadInt(0), reader.GetText(1), JSONUtils.ToSmallIntList(reader.GetText("audios_ref")));
}
