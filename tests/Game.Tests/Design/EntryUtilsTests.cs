using Hollyrest;

public class EntryUtilsTests
{
    [Fact]
    public void What_is_tried_on_or_borrowed_isnt_the_players_own()
    {
        var entry = new EntryData { Items = [5, 5, 8, 0], Previews = [0], Borrowed = [1], Users = [9, 12, 9, 0], EventId = 3, Id = 4 };
        Assert.Equal((2, 1, 0, 1), (entry.GetAllCount(5), entry.GetNotBorrowedCount(5), entry.GetUsedCount(5), entry.GetUsedCount(8)));

        var copy = entry.Clone();
        entry.Items[0] = 0;
        Assert.Equal((2, 3, 0L), (copy.GetAllCount(5), copy.EventId, copy.Id));
        Assert.True(new EntryData { Items = [0, 0] }.IsEmpty() && !copy.IsEmpty());
    }
}
