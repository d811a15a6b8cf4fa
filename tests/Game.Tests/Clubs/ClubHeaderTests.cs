using Hollyrest;
using Stage;

public class ClubHeaderTests : PickerTest
{
    [Fact]
    public void Where_one_designs_it_says_how_much_one_can_borrow_instead_of_who_is_in_the_club()
    {
        var header = Templates.Create("ClubHeader", Canvas.Object)!;
        header.Get<ClubHeader>()!.SetData(new ClubHeaderData(new("Pond", "Pond", null, [1_000_000]), [], ShowFreeUsesLabel: true));
        Assert.Equal(["Pond", "1 free item a day"], header.AllBelow<Label>().Where(static label => label.Object.IsActive).Select(static label => label.PlainText));
        Assert.DoesNotContain(header.AllBelow<Button>(), static button => button.Object.IsActive);
    }
}
