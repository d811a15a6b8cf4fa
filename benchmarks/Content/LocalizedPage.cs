namespace Benchmarks;

/// Reading fifty translated items from the middle of a table, compared with the same SQL prepared by hand.
public sealed class LocalizedPage : IMeasure
{
    public string Name => "page";
    public double Limit => 1.25;

    public double Ratio()
    {
        using var catalogue = new Catalogue();
        using var command = catalogue.Prepare("""
            SELECT A.id, COALESCE(Loc.name, A.name) AS name, A.enabled, A.start, A.end, A.env, A.tags
            FROM items A LEFT JOIN locDB.items Loc ON A.id = Loc.id WHERE enabled = 1 AND start > 5000 ORDER BY A.id LIMIT 50
            """);
        return SideBySide.Ratio(() => catalogue.Table.SELECT([$"enabled = 1", $"start > {5000}"], [$"A.id"], 50), () =>
        {
            var page = new List<Catalogue.Item>();
            using var reader = command.ExecuteReader();
            while (reader.Read())
            {
                var item = new Catalogue.Item();
                item.FromSQL(reader);
                page.Add(item);
            }
        });
    }
}
