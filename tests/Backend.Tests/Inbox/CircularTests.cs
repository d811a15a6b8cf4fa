using Hollyrest.Backend.Content;
using Verrow.Common.Inbox;

public class CircularTests : ServerTest
{
    [Fact]
    public void Each_month_brings_its_letters_once_and_newcomers_none_from_before()
    {
        Server.Clock.Now = new DateTime(2027, 1, 10, 12, 0, 0, DateTimeKind.Utc);
        var guest = NewGuest();
        Assert.Empty(Letters());

        Server.Clock.Now = new DateTime(2027, 2, 10, 12, 0, 0, DateTimeKind.Utc);
        Assert.Equal([Letter.CherryWalk.Id], Letters());
        Assert.Equal([Letter.CherryWalk.Id], Letters());

        Server.Clock.Now = new DateTime(2027, 3, 26, 12, 0, 0, DateTimeKind.Utc);
        foreach (var letter in Inbox()) guest.Get<InboxResponse>($"me/inbox/{letter.Guid}");
        Assert.Equal([Letter.NoticeBoard.Id, Letter.CherryWalk.Id], Letters());

        // Circulars that were read a month ago are removed.
        Server.Clock.Now = new DateTime(2027, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        Assert.Empty(Letters());

        List<UserMessageDto> Inbox() => guest.Get<InboxResponse>("me/inbox").Data!.Inbox!;
        IEnumerable<int> Letters() =>
            Inbox().Select(static one => one.TemplateId ?? 0).Where(static id => id == Letter.CherryWalk.Id || id == Letter.NoticeBoard.Id);
    }
}
