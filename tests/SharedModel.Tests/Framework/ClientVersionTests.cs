using Kinloft.Common;

namespace SharedModel.Tests.Framework;

public class ClientVersionTests
{
    [Theory]
    [InlineData("1.2", "1.2.0")]
    [InlineData("7", "7.0.0")]
    [InlineData("1.2.3.x", "1.2.3")]
    [InlineData(" 2 . 3 ", "2.3.0")]
    [InlineData("-1.0.0", "-1.0.0")]
    [InlineData("", null)]
    [InlineData("1..3", null)]
    [InlineData("1.x.3", null)]
    [InlineData("1.99999999999", null)]
    public void A_text_is_a_version_or_none(string text, string? expected) =>
        Assert.Equal(expected, ClientVersion.TryCreateAndReturn(text)?.ToString());

    [Fact]
    public void A_bad_part_keeps_the_good_ones_before_it()
    {
        var version = new ClientVersion(5, 6, 7);
        Assert.Throws<FormatException>(() => version.SetVersionString("1..3"));
        Assert.Equal(new ClientVersion(1, 6, 7), version);

        version.SetVersionString("");
        Assert.Equal(new ClientVersion(1, 6, 7), version);
    }

    [Fact]
    public void Numbers_decide_which_is_newer()
    {
        Assert.True(new ClientVersion("1.10.0") > new ClientVersion("1.9.9"));
        Assert.True(new ClientVersion(2, 0) == ClientVersion.From("2.0.0"));
        Assert.False(new ClientVersion(2, 0) == null);
        Assert.True(default(ClientVersion) == null);
    }
}
