using Hollyrest;
using Microsoft.Data.Sqlite;
using Stage;

namespace Benchmarks.Design;

/// Longest frame while the item picker opens for a slot or a filter is switched, with 20,000 items in the catalogue, compared with a usual frame of the garden.
sealed class OpenedPicker : IMeasure
{
    const int Items = 20_000;

    public string Name => "open picker";
    public double Limit => 2;

    public double Ratio()
    {
        using var game = new LocalGame();
        Fill();
        var slots = LocalGame.Design.SceneData.Spawners;
        double opening = LocalGame.MeasureLongestFrame(round =>
            LocalGame.Manager.SelectSpawner(round % 2 == 0 ? slots[round / 2 % slots.Count] : null, doubleTap: false, logUndo: false));
        LocalGame.Manager.SelectSpawner(slots[0], doubleTap: false, logUndo: false);
        var search = Engine.Get<CanvasManager>()!.TopScreen!.Below<SelectionPanel>()!.SearchBar;
        var colors = LocalGame.Content.FilterGroups[FilterType.Color];
        return Math.Max(opening, LocalGame.MeasureLongestFrame(round => search.HandleFilterPressed(colors[round / 2 % colors.Count])));
    }

    /// Enlarges the catalogue with copies of its own items.
    static void Fill()
    {
        using var connection = new SqliteConnection($"Data Source={Path.Combine(Folders.Data, LocalGame.Content.Items.DBName)};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = $"""
            CREATE TEMP TABLE more AS SELECT * FROM items;
            CREATE TEMP TABLE copies AS
                WITH numbers(number) AS (VALUES (1) UNION ALL SELECT number + 1 FROM numbers WHERE number < {Items} / (SELECT COUNT(*) FROM more))
                SELECT number FROM numbers;
            """;
        command.ExecuteNonQuery();
        command.CommandText = """
            SELECT group_concat(CASE name WHEN 'id' THEN 'id + number * 100000' ELSE '"' || name || '"' END, ', ') FROM pragma_table_info('items')
            """;
        string columns = (string)command.ExecuteScalar()!;
        command.CommandText = $"INSERT INTO items SELECT {columns} FROM more, copies; SELECT COUNT(*) FROM items";
        Console.WriteLine($"{command.ExecuteScalar()} items");
    }
}
