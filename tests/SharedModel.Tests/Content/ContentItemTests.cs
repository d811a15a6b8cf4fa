using Kinloft.Common;

namespace SharedModel.Tests.Content;

public class ContentItemTests
{
    static ContentItem Item() => new() { Item = "maps", Url = "https://a.example/1", TimeStamp = 7, Id = 0 };

    [Fact]
    public void Name_address_revision_and_id_tell_items_apart()
    {
        var sameItem = Item();
        sameItem.ContentHash = "hash";
        sameItem.ContentSizeBytes = 5;
        ContentItem otherRevision = Item(), withoutId = Item();
        otherRevision.TimeStamp = 8;
        withoutId.Id = null;

        Assert.Equal(3, new HashSet<ContentItem> { Item(), sameItem, otherRevision, withoutId }.Count);
    }
}
