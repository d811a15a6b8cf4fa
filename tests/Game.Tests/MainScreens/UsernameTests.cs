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
    [InlineData("Sixteen letters ", false)]
    [InlineData("Fifteen letters", true)]
    public void A_name_has_three_to_fifteen_letters_as_it_is_typed_and_not_blanks_alone(string name, bool isFit) =>
        Assert.Equal(isFit, canvas.OpenPopup<UsernamePopup>()!.Get<UsernamePopup>()!.CheckNameValidity(name));

    [Fact]
    public void Tags_leave_a_name_as_soon_as_they_are_whole()
    {
        var field = canvas.OpenPopup<UsernamePopup>()!.Below<TextField>()!;
        foreach (char letter in "<b>Ada</b> 2") field.Type($"{letter}");
        Assert.Equal("Ada 2", field.Text);
    }
}
