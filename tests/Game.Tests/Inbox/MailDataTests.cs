using Hollyrest;

public class MailDataTests : StageTest
{
    [Fact]
    public void A_letter_whose_present_makes_no_sense_can_still_be_read()
    {
        var letter = new MailData().Set(new() { Guid = "odd", TemplateId = 5, Rewards = [new() { CommodityKey = "coins_many", Quantity = 1 }] });
        Assert.Equal(("odd", 5, false), (letter.Id, letter.Template, letter.HasRewards));
        Assert.Single(TakeErrors());
    }
}
