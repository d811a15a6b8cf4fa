using Kinloft.Common.Modules.ClubChat;

namespace SharedModel.Tests.Clubs;

public class ClubChatDtoTests
{
    static readonly DateTime Noon = new(2024, 5, 1, 12, 0, 0);

    [Fact]
    public void A_message_is_the_same_with_another_text()
    {
        var sent = new ClubChatDto { TimeStamp = Noon, PlayerId = 7, Message = "Hello" };
        var changed = new ClubChatDto { TimeStamp = Noon, PlayerId = 7, Message = "***" };

        Assert.Single(new HashSet<ClubChatDto> { sent, changed });
        Assert.False(sent == new ClubChatDto { TimeStamp = Noon.AddTicks(1), PlayerId = 7 });
        Assert.False(sent == new ClubChatDto { TimeStamp = Noon, PlayerId = 8 });
        Assert.False(sent == null);
        Assert.True((ClubChatDto?)null == null);
    }
}
