using Microsoft.Data.Sqlite;

namespace Hollyrest;

/// A row of the game's content. Every table begins with these columns; rows are the same when their ids are.
public abstract class CMSData : IFromSql
{
    /// How many columns all tables share, so that a table's own begin behind them.
    protected const int Shared = 6;

    protected static readonly string[] sharedColumns = ["id", "name", "enabled", "start", "end", "env"];

    public int Id { get; set; }
    public string Name { get; set; } = "";
    public bool Enabled { get; internal set; }

    /// From when until when it is there, in unix seconds; 0 is no limit.
    public long Start { get; private set; }
    public long End { get; internal set; }

    /// The environments that may see the row, as a mask.
    public long Environment { get; private set; }

    /// A row that the game can't do without fails the whole query when it is damaged. Others keep what could be read.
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

/// What brings sounds along: those when it appears, and those that go on.
public interface IAudioData
{
    List<int> AudioSpawnIds { get; }
    List<int> AudioLoopIds { get; }
}
