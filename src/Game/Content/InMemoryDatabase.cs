namespace Hollyrest;

/// An in-memory table with data of the player. The content's database is attached to it, so that one query can join both.
public sealed class InMemoryDatabase<T> where T : class, IFromSql, new()
{
    const string Content = "gameData";

    public SqlTable<T>? Table { get; private set; }

    /// Each row has an id; the other columns are given.
    public void CreateDatabase(Sql columns, string table)
    {
        Table = new(":memory:", table, inMemory: true);
        Table.CreateTable(table, $"(id INTEGER PRIMARY KEY, {columns})");
    }

    public void AttachGameData(GameData? gameData)
    {
        if (gameData is null || Table is null) return;
        Table.Detach(Content);
        var file = gameData.EconData.EconFiles.Find(static file => file.Name == "gamedata")
            ?? throw new InvalidDataException("The content names no game database.");
        Table.Attach(Path.Combine(Folders.Data, file.Path), Content);
    }

    public void UpdateColumn(string column, IReadOnlyDictionary<int, object?> values) => Table?.Update(column, values);
    public void UpdateColumns(IReadOnlyList<string> columns, IReadOnlyDictionary<int, object?[]> values) => Table?.Update(columns, values);

    public void DropTable(string table)
    {
        if (Table is null) return;
        Table.Detach(Content);
        Table.Execute($"DROP TABLE {Sql.Name(table)}");
        Table.Close();
        Table = null;
    }

    public override string ToString() =>
        $"InMemoryDatabase: {Table?.Table}\n{string.Join("\n", Table?.SELECT($"id != -1").Select(static row => JSONUtils.ToJsonString(row)) ?? [])}";
}
