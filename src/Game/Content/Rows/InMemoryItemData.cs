using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// How often the player has grown an item, and how rare its plant is.
public sealed class InMemoryItemData : IFromSql
{
    public int Id { get; private set; }
    public int NurtureUnlockedCount { get; private set; }
    public int NurtureRarityId { get; private set; }

    public void FromSQL(SqliteDataReader reader) =>
        (Id, NurtureUnlockedCount, NurtureRarityId) = (reader.GetInt("id"), reader.GetInt("nurtureUnlockedCount"), reader.GetInt("nurtureRarityId"));
}
