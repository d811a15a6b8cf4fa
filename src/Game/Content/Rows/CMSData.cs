using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// Base of all rows of the content, with the columns that every table begins with. Rows are equal when their ids are.
public abstract class CMSData : IFromSql
{
    /// Number of columns that all tables share. A table's own columns begin at this index.
    protected const int Shared = 6;

    protected static readonly string[] sharedColumns = ["id", "name", "enabled", "start", "end", "env"];

    public int Id { get; set; }
    public string Name { get; set; } = "";
    public bool Enabled { get; internal set; }

    /// Period in which the row is available, in unix seconds. 0 means no limit.
    public long Start { get; private set; }
    public long End { get; internal set; }

    /// Mask of the server environments in which the row exists.
    public long Environment { get; private set; }

    /// Whether the game can't do without the row, so that a damaged one makes the whole query fail. Otherwise the columns that could be read are kept.
    protected virtual bool IsVital => false;

    public void FromSQL(SqliteDataReader reader)
    {
        try { ReadShared(reader); }
        catch (Exception exception) { Output.Exception(exception, $"A row of {GetType().Name} is damaged"); }
        try { Read(reader); }
        catch (Exception exception)
        {
            Output.Exception(exception, $"{GetType().Name} {Id} is damaged");
            if (IsVital) throw;
        }
    }

    void ReadShared(SqliteDataReader row)
    {
        Id = row.ReadInt(0);
        Name = row.GetText(1);
        Enabled = row.GetBool(2);
        (Start, End) = (row.ReadLong(3), row.ReadLong(4));
        Environment = row.GetLong(5);
    }

    /// The table's own columns.
    protected virtual void Read(SqliteDataReader row) { }

    public static bool operator ==(CMSData? one, CMSData? other) => one is null ? other is null : other is not null && one.Id == other.Id;
    public static bool operator !=(CMSData? one, CMSData? other) => !(one == other);
    public override bool Equals(object? other) => other is CMSData row && row.Id == Id;
    public override int GetHashCode() => Id;
    public override string ToString() => $"{Id}:{Name}";
    public virtual string ToCMSDataString() => $"{Id}:{Name}\n{Enabled}\n{Start}\n{End}";
}

/// A row with sounds: some are played once when its object appears, others in a loop.
public interface IAudioData
{
    List<int> AudioSpawnIds { get; }
    List<int> AudioLoopIds { get; }
}
