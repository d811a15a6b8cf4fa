using Hollyrest;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;
using Time = Tollmere.Time;

public class PurseTests : ContentTest
{
    static InventoryData Inventory => GlobalData.UserData!.Inventory!;

    public PurseTests() => Pool.CreateGlobal(new SceneObject("Pool", canvas.Object));

    SceneObject Show(string markup)
    {
        var shown = Templates.Parse(markup)!.Copy(canvas.Layers.Screens.Object);
        Frames(2);
        return shown;
    }

    [Fact]
    public void A_badge_tells_how_to_get_more_and_a_second_press_closes_that()
    {
        var badges = new[] { (Currency.Water, 3L), (Currency.Water, 12L) }.Select(one =>
        {
            var badge = Show("<CurrencyBadge anchor='top'/>").Get<CurrencyBadge>()!;
            badge.SetData(new LineItem(Table.Currency, one.Item1, one.Item2));
            return badge;
        }).ToList();
        Assert.Equal(string.Format(StringConstants.Nurture.PlayToGetCurrency, "Water"), badges[0].GetTooltipText());
        Assert.Equal(string.Format(StringConstants.Nurture.MaxCurrencyAtATime, 12, "Water"), badges[1].GetTooltipText());

        badges[0].OnBadgePressed();
        badges[1].OnBadgePressed();
        Frames(60);
        Assert.Equal([false, true], badges.Select(static badge => badge.Object.Below<TooltipPopup>(inactive: true)!.Object.ActiveSelf));
        badges[1].OnBadgePressed();
        Frames(60);
        Assert.False(badges[1].Object.Below<TooltipPopup>(inactive: true)!.Object.ActiveSelf);
    }

    [Fact]
    public void A_badge_whose_tooltip_went_with_its_screen_answers_the_first_press()
    {
        var badge = Show("<CurrencyBadge anchor='top'/>").Get<CurrencyBadge>()!;
        for (int visit = 0; visit < 2; visit++)
        {
            badge.Object.ActiveSelf = true;
            badge.SetData(new LineItem(Table.Currency, Currency.Water, 3));
            badge.OnBadgePressed();
            Frames(60);
            Assert.True(badge.Object.Below<TooltipPopup>(inactive: true)!.Object.ActiveSelf);
            badge.Object.ActiveSelf = false;
        }
    }

    [Fact]
    public void A_purse_that_is_out_of_sight_when_a_purchase_ends_leads_to_the_store_again()
    {
        var purse = Show("<CurrencyButton/>");
        EventManager.Invoke(UIEvent.OnStoreTransactionPending);
        purse.ActiveSelf = false;
        EventManager.Invoke(UIEvent.OnStoreTransactionFinished);
        purse.ActiveSelf = true;
        Assert.True(purse.Below<LayoutPressHandler>()!.Interactable);
    }

    [Fact]
    public void What_is_earned_while_a_notice_shows_is_told_afterwards_in_one()
    {
        var page = Show("<Object><Selector name='tabs' style='tabs' anchor='bottom stretch'/><TabNotification selector='#tabs'/></Object>");
        var notice = page.Below<TabNotification>()!;
        page.Below<Selector>()!.SetData(new List<string> { "feed", "nursery" });
        notice.SetData((Currency.Water, "nursery"));
        Earn(3);
        notice.ShowNotification();
        Assert.Equal("+3", Told());
        Earn(1);
        Earn(4);
        notice.ShowNotification();
        Frames(30);
        Assert.Equal("+3", Told());
        Frames(60 * 4);
        Assert.Equal("+5", Told());
        Earn(-4);
        Frames(60 * 5);
        Assert.False(notice.CanShowNotification());
        Assert.False(notice.Notification.IsAnimating);

        string Told() => Plain(notice.Notification.Object.Below<CurrencyBadgeGroup>()!.Object.Below<Label>()!.Text);
    }

    [Fact]
    public void A_notice_that_went_with_its_screen_says_nothing_more()
    {
        var page = Show("<Object><Selector name='tabs' style='tabs' anchor='bottom stretch'/><TabNotification selector='#tabs'/></Object>");
        var notice = page.Below<TabNotification>()!;
        page.Below<Selector>()!.SetData(new List<string> { "feed", "nursery" });
        notice.SetData((Currency.Water, "nursery"));
        Earn(12);
        notice.ShowNotification();
        Frames(60);
        page.Destroy();
        Frames(60 * 4);
    }

    [Fact]
    public void Who_has_a_full_tank_hears_so_and_then_of_the_lesson_that_speaks_from_the_same_tab()
    {
        var page = Show("<Object><Selector name='tabs' style='tabs' anchor='bottom stretch'/><TabNotification selector='#tabs'/></Object>");
        var notice = page.Below<TabNotification>()!;
        page.Below<Selector>()!.SetData(new List<string> { "feed", "nursery" });
        notice.SetData((Currency.Water, "nursery"));
        var tab = page.AllBelow<SelectorTab>().Last().Object.GetOrAdd<UITarget>();
        var lesson = TooltipManager.LoadTemplate("", canvas.Layers.Tutorial.Rectangle)!;
        lesson.SetData(new TooltipData { Text = "Plant something", UiTarget = tab, Follow = true });
        Frames(60);
        Assert.True(IsSpeaking(lesson));
        Earn(12);
        notice.ShowNotification();
        Frames(200);
        Assert.Equal((true, false), (IsSpeaking(notice.Notification.Object.Below<TooltipPopup>()!), IsSpeaking(lesson)));
        Frames(300);
        Assert.True(IsSpeaking(lesson));

        static bool IsSpeaking(TooltipPopup tooltip) => tooltip.Object.Below<Bubble>() is not null;
    }

    void Earn(long count) => Inventory.Set(new LineItem(Table.Currency, Currency.Water, Inventory.GetCount(Table.Currency, Currency.Water) + count));

    [Fact]
    public void A_countdown_says_once_that_the_time_is_up()
    {
        var countdown = Show("<CountdownLayout style='countdown'/>").Get<CountdownLayout>()!;
        var told = new List<string>();
        countdown.OnCountdownStarted += () => told.Add("started");
        countdown.OnCountdownEnded += () => told.Add("ended");
        countdown.FormatShort = true;
        countdown.SetData((Time.Now + 185, "Back in {0}!"));
        Assert.Matches("^Back in .*3:05!$", countdown.Object.Below<Label>()!.Text);
        countdown.SetData(Time.Now - 1);
        Frames(3);
        Assert.Equal(["started", "started", "ended"], told);
    }
}
