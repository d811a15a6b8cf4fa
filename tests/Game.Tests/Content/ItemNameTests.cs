using Hollyrest;
using Hollyrest.Backend;
using Stage;

public class ItemNameTests : GameTest
{
    /// Item names in all languages. A line of the catalogue reads "  de Weiße Lilie | What is said of it".
    static IEnumerable<string> Names =>
        from file in typeof(LocalServer).Assembly.GetManifestResourceNames()
        where file.Contains("Words.Items.")
        from line in new StreamReader(typeof(LocalServer).Assembly.GetManifestResourceStream(file)!).ReadToEnd().Split('\n')
        where line.StartsWith("  ")
        select line[5..].Split(" | ")[0];

    [Theory]
    [InlineData("ItemButton", "title", 1)]
    [InlineData("NurseryItemButton", "title", 1)]
    [InlineData("PrizeButton", "label", 5)]
    public void Every_name_can_be_read_whole_on_its_tile(string tile, string label, int count)
    {
        var title = Templates.Create(tile, new SceneObject("page"))!.AllBelow<Label>(inactive: true).First(one => one.Name == label);
        var room = title.Rectangle.Area.Size;
        (title.AutoSize, title.Size) = (false, title.MinSize);
        Assert.NotEmpty(Names);
        Assert.Equal([], Names.Select(name => TextFormat.Times(count, name)).Where(name => IsHigh(name) || name.Split(' ').Any(IsWide)));

        bool IsHigh(string name)
        {
            title.Text = name;
            return title.HeightFor(room.X) > room.Y + 0.5f;
        }

        bool IsWide(string word)
        {
            title.Text = word;
            return title.PreferredWidth > room.X + 0.5f;
        }
    }
}
