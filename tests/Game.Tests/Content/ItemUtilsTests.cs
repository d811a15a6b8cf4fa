using Hollyrest;
using Hollyrest.Backend.Content;

public class ItemUtilsTests : GameTest
{
    [Theory]
    [InlineData("3' - 4'", "0.9 m - 1.2 m")]
    [InlineData("6'", "1.8 m")]
    [InlineData("40' - 60'", "12.2 m - 18.3 m")]
    [InlineData("4\" - 6\"", "10 cm - 15 cm")]
    [InlineData("6\"", "15 cm")]
    [InlineData("tall", "0 m")]
    public void Sizes_read_in_metres(string size, string expected) => Assert.Equal(expected, ItemUtils.ConvertToMeters(size));

    [Fact]
    public void No_plant_is_so_small_that_it_has_no_size() =>
        Assert.DoesNotContain(Species.All,
            static plant => new[] { plant.Tall, plant.Wide }.Any(static size => ItemUtils.ConvertToMeters(Measures.FormatImperial(size)).StartsWith("0 ")));

    [Fact]
    public void Sizes_are_written_as_the_game_speaks()
    {
        SwitchLanguage("de");
        Assert.Equal("0,9 m - 1,2 m", ItemUtils.ConvertToMeters("3' - 4'"));
    }

    [Fact]
    public void Sizes_keep_their_feet_in_English() => Assert.Equal("3 ft - 4 ft", ItemUtils.GetDimensionsEnglish("3' - 4'", "ft", "in"));

    [Theory]
    [InlineData("PlantCover", "Ground Cover")]
    [InlineData("WaterFeature", "Centerpiece")]
    [InlineData("Lamps", "Lamps")]
    public void Categories_are_known_by_their_former_names(string former, string now) => Assert.Equal(now, CategoryUtils.GetRemappedCategoryName(former));
}
