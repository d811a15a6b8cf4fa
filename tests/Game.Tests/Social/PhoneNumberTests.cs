using Hollyrest;
using Stage;

public class PhoneNumberTests : GameTest
{
    [Theory]
    [InlineData("0170 1234567", true, true)]
    [InlineData("17", true, true, false)]
    [InlineData("0176 12345678", true, true)]
    [InlineData("138 0013 8000 00", false, true)]
    [InlineData("0170-1234567", true, false)]
    [InlineData("+49 176 12345678", false, false)]
    public void A_number_that_wont_do_shows_the_rule_that_it_breaks(string number, bool hasLength, bool hasDigits, bool? canGoOn = null)
    {
        var popup = canvas.OpenPopup<PhoneLinkingPopup>()!;
        popup.Below<TextField>()!.Type(number);
        Assert.Equal((hasLength, hasDigits, canGoOn ?? (hasLength && hasDigits)),
            (IsKept("Friends_NumberLength"), IsKept("Friends_NumberDigits"), popup.Find("continueButton")!.Get<Button>()!.Interactable));

        bool IsKept(string rule) => popup.AllBelow<Label>().Single(label => label.Text == Loc.Get(rule)).Color == Styles.Get<Color>("quiet");
    }
}
