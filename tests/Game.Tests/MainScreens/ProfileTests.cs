using Hollyrest;
using Stage;

public class ProfileTests : PlayingTest
{
    [Fact]
    public void The_tab_pressed_again_goes_to_new_letters_and_then_to_and_fro()
    {
        var screen = Show<ProfileScreen>();
        var tabs = screen.Object.Below<Selector>()!;
        List<int> shown = [];
        Press();
        // The one letter of a new player is read once its present has been taken out.
        Until(() => screen.Inbox.Count > 0);
        EventManager.Invoke(UIEvent.OnMessageRead, screen.Inbox[0]);
        Tap("Claim");
        Until(static () => Engine.Get<MailManager>()!.UnreadCount == 0);
        InputManager.OnBackPressed();
        Until(static () => Canvas.IsTopScreen(nameof(ProfileScreen)));
        Press();
        Press();
        Assert.Equal([1, 0, 1], shown);

        void Press()
        {
            EventManager.Invoke(InputEvent.OnFooterPressed, nameof(ProfileScreen));
            shown.Add(tabs.SelectedIndex);
        }
    }
}
