namespace Hollyrest;

/// Writing, which only tables in memory allow.
public sealed partial class SqlTable<T>
{
    public void CreateTable(string table, Sql rows) => Execute($"CREATE TABLE {Sql.Name(table)} {rows}");

    public void Update(string column, IReadOnlyDictionary<int, object?> values) =>
        Update([column], values.ToDictionary(static one => one.Key, static one => (object?[])[one.Value]));

    /// Inserts rows, or updates those with the same id. Atomic: if one row fails, none is written.
    public void Update(IReadOnlyList<string> columns, IReadOnlyDictionary<int, object?[]> values)
    {
        try
        {
            if (!InMemory) throw new InvalidOperationException("Should not use Insert with disk tables");
            var names = columns.Select(Sql.Name).ToList();
            // The zeros are placeholders: InsertAll binds the values of each row.
            var places = Sql.Join(", ", columns.Select(static _ => (Sql)$"{0}"));
            var changes = Sql.Join(", ", names.Select(static column => (Sql)$"{column} = excluded.{column}"));
            Sql insert = $"INSERT INTO {name} (id, {Sql.Join(", ", names)}) VALUES ({0}, {places}) ON CONFLICT(id) DO UPDATE SET {changes}";
            InsertAll(insert.Text, values);
        }
        catch (Exception exception) { Output.Exception(exception); }
    }

    void InsertAll(string insert, IReadOnlyDictionary<int, object?[]> values)
    {
        Execute($"SAVEPOINT rows");
        try
        {
            foreach (var (id, row) in values) Run(insert, [id, .. row], static command => command.ExecuteNonQuery());
        }
        catch
        {
            Execute($"ROLLBACK TO rows");
            throw;
        }
        finally { Execute($"RELEASE rows"); }
    }
}
