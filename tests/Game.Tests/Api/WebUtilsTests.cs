using Hollyrest;

public class WebUtilsTests : ContentTest
{
    [Theory]
    [InlineData("?a=1&b", "a:1 b:")]
    [InlineData("target=shop&x=1=2", "target:shop x:1=2")]
    [InlineData("a=1&a=2&&=3", "a:1 3:")]
    public void Links_from_outside_are_read_whatever_they_are_like(string query, string expected) =>
        Assert.Equal(expected, string.Join(' ', WebUtils.ParseQueryString(query).Select(static one => $"{one.Key}:{one.Value}")));

    [Fact]
    public void An_address_is_told_who_plays()
    {
        const string page = "http://garden.example/?u={userID}&v={version}";
        Assert.Equal("http://garden.example/?u=&v={version}", WebUtils.Format(page));
        GlobalData.UserData!.Profile = new() { UserId = 42 };
        Assert.Equal("http://garden.example/?u=42&v={version}", WebUtils.Format(page));
        Assert.Equal("http://garden.example/", WebUtils.StripQueryString(page));
    }
}
