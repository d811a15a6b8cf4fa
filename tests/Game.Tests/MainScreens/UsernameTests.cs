using Hollyrest;
using Stage;

public class UsernameTests : GameTest
{
    [Theory]
    [InlineData("Ada", true)]
    [InlineData(" Ada ", true)]
    [InlineData("a  ", false)]
    [InlineData("   ", false)]
    [InlineData("Ada!", false)]
    [InlineData("Sixteen letters ", true)]
    [InlineData("Sixteen letters2", false)]
    public void Blanks_around_a_name_make_it_no_longer(string name, bool isFit) =>
        Assert.Equal(isFit, canvas.OpenPopup<UsernamePopup>()!.Get<UsernamePopup>()!.CheckNameValidity(name));

    [Fact]
    public void Tags_leave_a_name_as_soon_as_they_are_whole()
    {
        var field = canvas.OpenPopup<UsernamePopup>()!.Below<TextField>()!;
        foreach (char letter in "<b>Ada</b> 2") field.Type($"{letter}");
        Assert.Equal("Ada 2", field.Text);
    }
}
