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
        // A new player has one letter, which counts as read once its reward is claimed.
        Until(() => screen.Inbox.Count > 0);
        EventManager.Invoke(UIEvent.OnMessageRead, screen.Inbox[0]);
        Tap("Claim");
        Until(static () => Engine.Get<MailManager>()!.UnreadCount == 0);
        InputManager.OnBackPressed();
        Until(static () => Canvas.IsTopScreen<ProfileScreen>());
        Press();
        Press();
        Assert.Equal([1, 0, 1], shown);

        void Press()
        {
            EventManager.Invoke(InputEvent.OnFooterPressed, nameof(ProfileScreen));
            shown.Add(tabs.SelectedIndex);
        }
    }

    [Fact]
    public void The_way_from_a_neighbour_to_ones_own_letters_leads_out_of_the_tab_that_he_was_met_in()
    {
        Show<ProfileScreen>(1_000_005);
        Engine.Get<LinkManager>()!.HandleLink(LinkData.UriPrefix + "ProfileScreen?target=Inbox");
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false, IsViewingMyself: true });
        Assert.Equal((nameof(ProfileScreen), 1), (Canvas.RootScreen!.Name, Canvas.TopScreen!.Below<Selector>()!.SelectedIndex));
        Show<ProfileScreen>(1_000_005);
        EventManager.Invoke(InputEvent.OnFooterPressed, nameof(ProfileScreen));
        Until(static () => Canvas.TopScreen?.Get<ProfileScreen>() is { IsAnimating: false, IsViewingMyself: true });
        Assert.Equal(1, Canvas.ScreensCount);
    }

    [Fact]
    public void A_link_leads_to_the_choice_of_a_title_from_anywhere_once_there_is_one()
    {
        FollowToTitles();
        Until(static () => !IsCalling);
        Assert.Equal(0, Canvas.PopupCount);
        Server.Controls.Give(AuthServices.UserId, $"4_{GlobalData.GameData!.UserTitles.GetAll()[0].Id}", 1);
        FollowToTitles();
        Until(static () => Canvas.TopPopup?.Below<UserTitleLayout>() is not null);

        static void FollowToTitles() => Engine.Get<LinkManager>()!.HandleLink(LinkData.UriPrefix + nameof(SelectTitlePopup));
    }

    [Fact]
    public void New_letters_go_before_gardens_also_for_whoever_has_just_begun()
    {
        var screen = Show<ProfileScreen>();
        Until(() => screen.Object.Below<Selector>()!.SelectedIndex == 1);
    }

    [Fact]
    public void Guides_can_point_at_the_tabs()
    {
        Show<ProfileScreen>();
        Assert.All(["profileTab0", "profileTab1", "footerBar"], static name => Assert.True(Canvas.UITargetExists(name), name));
    }

    [Fact]
    public void Blanks_make_no_name_and_count_in_a_long_one()
    {
        Canvas.OpenPopup<UsernamePopup>();
        var popup = Canvas.TopPopup!.Get<UsernamePopup>()!;
        string[] names = ["a  ", "  ab", "abc", " abc", "Rosa Luna 12345", "Rosa Luna 12345 ", "Rosa Luna 123456"];
        Assert.Equal(["abc", " abc", "Rosa Luna 12345"], names.Where(popup.CheckNameValidity));
    }

    [Fact]
    public void Letters_that_failed_to_come_are_asked_for_until_they_are_there()
    {
        Machine.NetworkOverride = Reachability.None;
        var screen = Show<ProfileScreen>();
        var waiting = screen.Object.AllBelow<PendingBlocker>(inactive: true).ToList();
        Until(() => TakeErrors().Any(static error => error.Contains("inbox")));
        Assert.Contains(waiting, static one => one.IsBlocking);
        Machine.NetworkOverride = null;
        Until(() => screen.Inbox.Count > 0);
        Assert.DoesNotContain(waiting, static one => one.IsBlocking);
    }
}
