namespace Benchmarks;

/// One row of 10,000, compared with a statement prepared by hand.
public sealed class RowById : IMeasure
{
    public string Name => "row";
    public double Limit => 1.25;

    public double Ratio()
    {
        using var catalogue = new Catalogue();
        using var command = catalogue.Prepare("SELECT * FROM items WHERE id = $id");
        var wanted = command.Parameters.AddWithValue("$id", 1);
        int ours = 0, theirs = 0;
        return SideBySide.Ratio(() => catalogue.Table.Get(ours++ % 10_000 + 1), () =>
        {
            wanted.Value = theirs++ % 10_000 + 1;
            using var reader = command.ExecuteReader();
            reader.Read();
            new Catalogue.Item().FromSQL(reader);
        });
    }
}
