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
        var claim = Offer(out var terrace);
        terrace.StoreListing!.DisplayDetails!["end"] = Loop.UtcNow.AddSeconds(4).ToString("O", CultureInfo.InvariantCulture);
        // The letter is opened before the store has the bundle.
        terrace.StoreListing.Name = "";
        claim.SetData(Praise);
        Assert.Equal(StringConstants.Expired, Word(claim));
        terrace.StoreListing.Name = "Terrace";
        claim.Refresh();
        Loop.Step();
        Assert.Equal(StringConstants.Buy, Word(claim));
        Assert.True(claim.Object.Below<StoreGroup>(inactive: true)!.Object.Below<Label>(inactive: true)!.Object.IsActive);
        Until(() => Word(claim) == StringConstants.Expired);
        Assert.False(claim.Button.Interactable);
    }

    [Fact]
    public void Whoever_has_bought_the_last_of_what_a_letter_offers_reads_so_at_once()
    {
        var claim = Offer(out _);
        claim.SetData(Praise);
        Loop.Step();
        Assert.Equal(StringConstants.Buy, Word(claim));
        claim.Product!.PurchaseLimit = 1;
        Engine.Get<StoreManager>()!.OnStoreItemPurchased(claim.Product);
        EventManager.Invoke(StoreEvent.OnBundlePurchased, claim.Product);
        Assert.Equal(StringConstants.Claimed, Word(claim));
        Assert.False(claim.Button.Interactable);
    }

    static MailData Praise => new() { Id = "offer", Template = 1, Layout = "MessageLayout" };

    static string Word(InboxClaim claim) => claim.Button.Object.Below<Label>()!.Text;

    /// The claim button of a letter that advertises a bundle of the store.
    InboxClaim Offer(out StoreItemData terrace)
    {
        var store = Engine.Get<StoreManager>()!;
        Until(() => store.GetStoreItemData("Terrace") is not null);
        terrace = store.GetStoreItemData("Terrace")!;
        var letters = GlobalData.GameData!.InboxMessages = new("", "letters", inMemory: true);
        letters.CreateTable("letters", $"""
            AS SELECT 1 id, '' name, 1 enabled, 0 start, 0 end, 15 env, '' headline, '' title, 'Terrace' productId, '' body, '' bodyImgUrl,
            0 body_img_id, '' linkText, '' linkDestination, '' type, '' rewards, '' layout, 1 showBuyCta
            """);
        return Templates.Parse("<Object anchor='bottom stretch' height='104' margin='48 0 48 300'><InboxClaim/></Object>")!
            .Copy(Canvas.Layers.Screens.Object).Below<InboxClaim>()!;
    }
}
