using Stage;

public class DesktopNoticeTests : StageTest
{
    /// The service may be started, end and be started again while the game runs.
    [Fact]
    public void A_notice_shows_as_long_as_the_desktop_has_a_service_for_it_and_a_click_comes_back()
    {
        Assert.SkipUnless(NotificationService.IsPossible, "There is no dbus-daemon.");
        ClaimMainThread();
        using var service = new NotificationService();
        using var notices = new DesktopNotices(service.Address);
        int clicks = 0;
        var notice = new Notice("The votes are counted", "Pots & <Pans>", () => clicks++);
        Assert.False(Complete(notices.IsAvailable()));
        Assert.False(Complete(notices.Show(notice)));

        for (int i = 1; i < 3; i++)
        {
            Complete(service.Come());
            Assert.True(Complete(notices.IsAvailable()));
            Assert.True(Complete(notices.Show(notice)));
            Assert.Equal((1u, "The votes are counted", "Pots &amp; &lt;Pans&gt;"), service.Shown.Single());
            service.Click(1);
            service.Click(1);
            Complete(WaitFor(() => clicks == i));

            Assert.True(Complete(notices.Show(notice)));
            Complete(notices.Clear());
            Assert.Equal(1u, service.Shown.Single().Number);
            service.Shown.Clear();
            service.Go();
            Assert.False(Complete(notices.Show(notice)));
        }

        static async Task WaitFor(Func<bool> condition) => await Wait.Until(condition);
    }

    [Fact]
    public void A_notice_that_is_about_to_show_is_taken_back_with_the_others()
    {
        Assert.SkipUnless(NotificationService.IsPossible, "There is no dbus-daemon.");
        ClaimMainThread();
        using var service = new NotificationService();
        using var notices = new DesktopNotices(service.Address);
        Complete(service.Come());
        var showing = notices.Show(new("The votes are counted", ""));
        Complete(notices.Clear());
        Assert.False(Complete(showing));
        Assert.Empty(service.Shown);
    }

    [Theory]
    [InlineData("unix:path=/nowhere")]
    [InlineData("nonsense")]
    public void Without_a_bus_nobody_shows_notices(string address)
    {
        ClaimMainThread();
        using var notices = new DesktopNotices(address);
        Assert.False(Complete(notices.IsAvailable()));
        Assert.False(Complete(notices.Show(new("", ""))));
        Complete(notices.Clear());
    }
}
