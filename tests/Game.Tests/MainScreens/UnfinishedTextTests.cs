using Hollyrest;
using Kinloft.Common;
using Stage;

public class UnfinishedTextTests : GameTest
{
    [Theory]
    [InlineData(nameof(AccountPopup))]
    [InlineData(nameof(PhoneLinkingPopup))]
    [InlineData(nameof(UsernamePopup))]
    public void Enter_leaves_whoever_has_written_too_little_in_the_field(string name)
    {
        var popup = canvas.OpenPopup(name, name == nameof(AccountPopup) ? new AccountPopup.Question(SsoType.Facebook, "", new()) : null)!;
        Frames(60);
        var field = popup.Below<TextField>()!;
        Assert.Same(field, TextField.Focused);
        Keyboard.Press(Key.Enter);
        Keyboard.Release(Key.Enter);
        Frames(3);
        Assert.Equal((field, popup), (TextField.Focused, canvas.TopPopup));
    }
}
