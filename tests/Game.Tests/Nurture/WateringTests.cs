using Hollyrest;
using Kinloft.Client.Config;
using Stage;
using Tollmere.Econ;
using Tollmere.Transactions;

public class WateringTests : ContentTest
{
    public override void Dispose()
    {
        foreach (string key in (string[])["watering_can_sale_enabled", "watering_can_sale_end", "watering_can_sale_discount"]) ConfigService.Config.Remove(key);
        base.Dispose();
    }

    [Fact]
    public void Whoever_leaves_while_the_can_pours_finds_no_drops_there_the_next_time()
    {
        var popup = canvas.OpenPopup<NurtureProgressPopup>()!;
        var animation = popup.Get<NurtureProgressPopupAnimation>()!;
        var purse = popup.Get<NurtureProgressPopup>()!.CurrencyBadge.Object;
        int parts = popup.Children.Count;
        animation.SetData(new() { NurtureData = new() });
        _ = animation.AnimateWateringCanAndDroplets();
        Frames(186);
        Assert.True(popup.Children.Count > parts && purse.LocalScale.X > 1);
        EventManager.Invoke(InputEvent.OnBackPressed);
        Frames(60);
        Assert.Same(popup, canvas.OpenPopup<NurtureProgressPopup>());
        Assert.Equal((parts, 1f), (popup.Children.Count, purse.LocalScale.X));
    }

    [Fact]
    public void Whoever_leaves_while_a_grown_plant_is_celebrated_sees_the_next_one_and_the_way_out()
    {
        var popup = canvas.OpenPopup<NurtureProgressPopup>()!;
        CanvasGroup Part(string name) => popup.AllBelow<CanvasGroup>(inactive: true).First(part => part.Object.Name == name);
        popup.Get<NurtureProgressPopupAnimation>()!.PrizeSequence();
        Frames(240);
        Assert.Equal((1f, 0f), (Part("dim").Alpha, Part("close").Alpha));
        EventManager.Invoke(InputEvent.OnBackPressed);
        Frames(60);
        Assert.Same(popup, canvas.OpenPopup<NurtureProgressPopup>());
        Frames(60);
        Assert.Equal((0f, 1f), (Part("dim").Alpha, Part("close").Alpha));
    }

    [Fact]
    public void After_the_last_can_the_button_tells_the_price_of_the_sale()
    {
        ConfigService.Config["watering_can_sale_enabled"] = "true";
        ConfigService.Config["watering_can_sale_end"] = "2000000000";
        ConfigService.Config["watering_can_sale_discount"] = "0.5";
        Write("assets", "path, localized", "id, name, path", "25977, 'can', 'can'");
        Content.Assets = new("assets", "assets", AssetData.Columns);
        var button = Templates.Create(nameof(NurtureWateringCanButton), canvas.Layers.Screens.Object)!;
        Own(1);
        Assert.Contains(StringConstants.Use, Texts());
        Own(0);
        Assert.Contains(TextFormat.ToCurrencyLabel(new LineItem(Table.Currency, Currency.Diamonds, GameConstants.Configs.Nurture.WateringCanSalePrice)),
            Texts());
        ConfigService.Config["watering_can_sale_end"] = "1";
        Frames(1);
        Assert.Contains(TextFormat.ToCurrencyLabel(new LineItem(Table.Currency, Currency.Diamonds, GameConstants.Configs.Nurture.WateringCanPrice)), Texts());

        void Own(int cans)
        {
            GlobalData.UserData!.Inventory!.Set(new LineItem(Table.Currency, Currency.WateringCan, cans));
            button.Get<NurtureWateringCanButton>()!.SetData(new NurtureWateringCanButton.Data { LookEnabled = static () => true });
            Frames(60);
        }

        IEnumerable<string> Texts() => button.AllBelow<Label>().Select(static label => label.Text);
    }
}
