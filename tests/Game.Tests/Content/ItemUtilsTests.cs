using Hollyrest;

public class ItemUtilsTests : GameTest
{
    [Theory]
    [InlineData("es", "3' - 4'", "0.9 m - 1.2 m")]
    [InlineData("de", "6'", "1,8 m")]
    [InlineData("de", "tall", "0 m")]
    public void Sizes_read_in_metres(string language, string size, string expected)
    {
        Speak(language);
        Assert.Equal(expected, ItemUtils.ConvertToMeters(size));
    }

    [Fact]
    public void Sizes_keep_their_feet_in_English() => Assert.Equal("3 ft - 4 ft", ItemUtils.GetDimensionsEnglish("3' - 4'", "ft", "in"));

    [Theory]
    [InlineData("PlantCover", "Ground Cover")]
    [InlineData("WaterFeature", "Centerpiece")]
    [InlineData("Lamps", "Lamps")]
    public void Categories_are_known_by_their_former_names(string former, string now) => Assert.Equal(now, CategoryUtils.GetRemappedCategoryName(former));
}
