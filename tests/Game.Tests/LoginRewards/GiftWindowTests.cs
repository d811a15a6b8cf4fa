using Hollyrest;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;

public class GiftWindowTests : GameTest
{
    [Fact]
    public void The_week_lies_below_the_tree_or_beside_it_whatever_becomes_of_the_window()
    {
        Samples.FillAllManagers();
        canvas.OpenPopup<LoginRewardPopup>(((Func<object>)Samples.For(nameof(LoginRewardPopup))[0].Data!)());
        Frames(60);
        var popup = canvas.TopPopup!.Get<LoginRewardPopup>()!;
        foreach (var (width, height, isBeside) in new[] { (750, 1624, false), (1600, 900, true), (480, 640, false), (1200, 900, true), (650, 1400, false) })
        {
            canvas.Layers.Canvas.OwnSize = (width, height);
            Frames(30);
            Rect window = popup.Rectangle.WorldArea, tree = popup.GiftTree.Rectangle.WorldArea;
            Assert.All(popup.Items.Select(static item => item.Rectangle.WorldArea), day =>
            {
                Assert.True(isBeside ? day.XMin > tree.XMax : day.YMax < tree.YMin, $"{day} lies over the tree at {tree}");
                Assert.True(window.Contains(day.Position) && window.Contains(day.Position + day.Size), $"{day} reaches out of {window}");
            });
        }
    }

    [Theory]
    [InlineData(4), InlineData(6)]
    public void What_was_in_the_big_present_is_as_large_as_the_window_has_room_for(int count)
    {
        Samples.FillAllManagers();
        canvas.OpenPopup<LoginRewardPopup>(((Func<object>)Samples.For(nameof(LoginRewardPopup))[0].Data!)());
        Frames(60);
        var contents = canvas.TopPopup!.Below<MonthlyLoginRewardOverlay>()!;
        contents.Show([.. Enumerable.Range(1, count).Select(static i => new LineItem(Table.Currency, Currency.Coins, i * 1000))]);
        Frames(300);
        var cards = contents.Object.AllBelow<CurrencyInfoButton>().ToList();
        Assert.Equal(count, cards.Count);
        foreach (var (width, height, atLeast) in new[] { (750, 1624, 0.24f), (1600, 900, 0.2f), (480, 640, 0.22f), (1200, 900, 0.2f) })
        {
            canvas.Layers.Canvas.OwnSize = (width, height);
            Frames(30);
            Rect window = canvas.TopPopup!.Rectangle!.WorldArea, button = contents.Object.Below<Button>()!.Rectangle.WorldArea;
            Assert.All(cards.Select(static card => card.Rectangle.WorldArea), card =>
            {
                Assert.True(window.Contains(card.Position) && window.Contains(card.Position + card.Size), $"{card} reaches out of {window}");
                Assert.True(card.YMin > button.YMax, $"{card} lies over the button at {button}");
                Assert.True(card.Height > atLeast * MathF.Min(window.Width, window.Height), $"{card} is lost in {window}");
            });
        }
    }

    [Fact]
    public void What_was_in_the_big_present_doesnt_fly_again_once_somebody_has_left()
    {
        Samples.FillAllManagers();
        canvas.OpenPopup<LoginRewardPopup>(((Func<object>)Samples.For(nameof(LoginRewardPopup))[0].Data!)());
        Frames(60);
        canvas.TopPopup!.Below<MonthlyLoginRewardOverlay>()!.Show([new(Table.Currency, Currency.Coins, 1000)]);
        canvas.CloseCurrentPopup();
        int flown = 0;
        EventManager.AddListener(AudioEvent.OnClaimCurrency, rewards => { if (rewards is IEnumerable<LineItem>) flown++; });
        Frames(120);
        Assert.Equal(0, flown);
    }
}
