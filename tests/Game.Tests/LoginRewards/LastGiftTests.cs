using Hollyrest;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;

public class LastGiftTests : GameTest
{
    [Fact]
    public void The_last_gift_of_a_week_rises_out_of_the_dusk_and_goes_back_to_its_place()
    {
        Samples.FillAllManagers();
        canvas.OpenPopup<LoginRewardPopup>(((Func<object>)Samples.For(nameof(LoginRewardPopup))[0].Data!)());
        Frames(60);
        var popup = canvas.TopPopup!.Get<LoginRewardPopup>()!;
        var (last, dusk) = (popup.Items[^1], EffectsLayerController.Controller!.Object.Below<EffectsLayerScreenDim>()!);
        var (gift, place) = (last.Object.Below<ContentRaiser>()!, Finger.Middle(last.Object));
        var fireworks = EffectsLayerController.Controller.GiftingTreeDaySevenParticles.Get<CanvasGroup>()!;
        var played = popup.Get<LoginRewardDailyAnimation>()!.OpenGift([new(Table.Currency, Currency.WateringCan, 1)], last);
        bool hasRisen = false;
        for (int i = 0; i < 600; i++)
        {
            Frames(1);
            hasRisen |= gift.IsRaised && dusk.BlockInput && fireworks.Alpha == 1;
        }
        Assert.Equal((true, true, false, false, 0), (hasRisen, played.IsCompleted, gift.IsRaised, dusk.BlockInput, fireworks.Alpha));
        Assert.Equal(place, Finger.Middle(gift.Object));
    }

    [Fact]
    public void A_tap_on_a_day_tells_of_it()
    {
        Samples.FillAllManagers();
        canvas.OpenPopup<LoginRewardPopup>(((Func<object>)Samples.For(nameof(LoginRewardPopup))[0].Data!)());
        Frames(60);
        var popup = canvas.TopPopup!.Get<LoginRewardPopup>()!;
        Finger.Tap(popup.Items[0]);
        Assert.Equal([StringConstants.LoginRewards.RewardClaimed], Told(0));
        Frames(40);
        Finger.Tap(popup.Items[5]);
        Assert.Equal([StringConstants.LoginRewards.CheckTomorrow], Told(5));
        Finger.Tap(popup.Items[^1]);
        Assert.Equal(2, canvas.TopPopup!.Get<RewardInfoPopup>()!.GetInstances<CurrencyInfoButton>().Count());

        IEnumerable<string> Told(int day) =>
            popup.Items[day].Object.AllBelow<SimpleTooltip>().Where(static tip => tip.IsVisible).Select(static tip => tip.Object.Below<Label>()!.Text);
    }

    [Fact]
    public void The_last_gift_names_all_that_it_brings_however_many_days_there_are()
    {
        Samples.FillAllManagers();
        canvas.OpenPopup<LoginRewardPopup>(((Func<object>)Samples.For(nameof(LoginRewardPopup))[0].Data!)());
        var day = canvas.TopPopup!.Get<LoginRewardPopup>()!.Items[1];
        day.SetData(day.LoginRewardItemData! with { IsLast = true, Rewards = [new(Table.Currency, Currency.Coins, 400), new(Table.Currency, Currency.Trees, 1)] });
        Assert.Contains(day.Object.AllBelow<Label>(), static label => label.Text.Contains(" + ", StringComparison.Ordinal));
    }

    [Fact]
    public void What_is_in_a_gift_is_heard_once_it_has_landed()
    {
        Samples.FillAllManagers();
        canvas.OpenPopup<LoginRewardPopup>(((Func<object>)Samples.For(nameof(LoginRewardPopup))[0].Data!)());
        Frames(60);
        var popup = canvas.TopPopup!.Get<LoginRewardPopup>()!;
        var day = popup.Items[4];
        int heard = 0;
        EventManager.AddListener(AudioEvent.OnClaimCurrency, rewards => { if (rewards is IEnumerable<LineItem>) heard++; });
        _ = popup.Get<LoginRewardDailyAnimation>()!.OpenGift([new(Table.SeedPackBox, 1, 1)], day);
        for (; !day.CheckMark.ActiveSelf; Frames(1)) Assert.Equal(0, heard);
        Frames(600);
        Assert.Equal(1, heard);
    }

    [Fact]
    public void A_gift_for_the_garden_is_heard_as_it_pops_on_its_day()
    {
        Samples.FillAllManagers();
        canvas.OpenPopup<LoginRewardPopup>(((Func<object>)Samples.For(nameof(LoginRewardPopup))[0].Data!)());
        Frames(60);
        var popup = canvas.TopPopup!.Get<LoginRewardPopup>()!;
        int heard = 0;
        EventManager.AddListener(AudioEvent.OnLevelUpItemIncrement, () => heard++);
        foreach (var reward in (LineItem[])[new(Table.Currency, Currency.Coins, 400), new(Table.Item, 1, 2)])
        {
            popup.Items[4].SetData(popup.Items[4].LoginRewardItemData! with { Rewards = [reward] });
            _ = popup.Get<LoginRewardDailyAnimation>()!.OpenGift([reward], popup.Items[4]);
            Frames(600);
            Assert.Equal(reward.IsItem() ? 1 : 0, heard);
        }
    }

    [Fact]
    public void Whoever_has_seen_enough_leaves_with_a_second_tap_while_coins_still_fly()
    {
        Samples.FillAllManagers();
        canvas.OpenPopup<LoginRewardPopup>(((Func<object>)Samples.For(nameof(LoginRewardPopup))[0].Data!)());
        Frames(60);
        var popup = canvas.TopPopup!.Get<LoginRewardPopup>()!;
        _ = popup.Get<LoginRewardDailyAnimation>()!.OpenGift([new(Table.Currency, Currency.Coins, 400)], popup.Items[0]);
        var veil = EffectsLayerController.Controller!.Object.Below<EffectsLayerScreenDim>()!;
        for (int i = 0; i < 600 && !veil.BlockInput; i++) Frames(1);
        Assert.True(veil.BlockInput);
        Frames(1);
        Assert.False(Pointers.CanTap(popup.Items[1].Object));
        var cross = popup.Object.AllBelow<Button>().First(static button => DimPanel.IsCloseButton(button.Object)).Object;
        Finger.Tap(cross);
        Assert.NotNull(canvas.TopPopup);
        Frames(15);
        Finger.Tap(cross);
        Assert.Null(canvas.TopPopup);
    }
}
