using System.Globalization;
using Hollyrest;
using Hollyrest.Backend.Content;
using Stage;

public class InboxClaimTests : PlayingTest
{
    [Fact]
    public void The_letter_of_the_tree_nursery_shows_its_picture()
    {
        var picture = Templates.Create(nameof(MailImageLayout), Canvas.Layers.Screens.Object)!;
        picture.Get<MailImageLayout>()!.SetData(GlobalData.GameData!.InboxMessages[Letter.CherryWalk.Id]);
        Until(() => picture.Below<ImageLoader>()!.HasImage);
    }

    [Fact]
    public void What_a_letter_offers_can_be_bought_until_the_time_is_up()
    {
        var store = Engine.Get<StoreManager>()!;
        Until(() => store.GetStoreItemData("Terrace") is not null);
        store.GetStoreItemData("Terrace")!.StoreListing!.DisplayDetails!["end"] = Loop.UtcNow.AddSeconds(4).ToString("O", CultureInfo.InvariantCulture);
        var letters = GlobalData.GameData!.InboxMessages = new("", "letters", inMemory: true);
        letters.CreateTable("letters", $"""
            AS SELECT 1 id, '' name, 1 enabled, 0 start, 0 end, 15 env, '' headline, '' title, 'Terrace' productId, '' body, '' bodyImgUrl,
            0 body_img_id, '' linkText, '' linkDestination, '' type, '' rewards, '' layout, 1 showBuyCta
            """);

        var claim = Templates.Parse("<Object anchor='bottom stretch' height='104' margin='48 0 48 300'><InboxClaim/></Object>")!
            .Copy(Canvas.Layers.Screens.Object).Below<InboxClaim>()!;
        claim.SetData(new MailData { Id = "offer", Template = 1, Layout = "MessageLayout" });
        Loop.Step();
        Assert.Equal(StringConstants.Buy, Word());
        Assert.True(Timer().Object.IsActive);
        Until(() => Word() == StringConstants.Expired);
        Assert.False(claim.Button.Interactable);

        string Word() => claim.Button.Object.Below<Label>()!.Text;
        Label Timer() => claim.Object.Below<StoreGroup>(inactive: true)!.Object.Below<Label>(inactive: true)!;
    }
}
