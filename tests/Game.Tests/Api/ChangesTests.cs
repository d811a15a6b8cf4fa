using Hollyrest;
using Kinloft.Common;

public class ChangesTests : GameTest
{
    /// Answers can overtake each other.
    [Fact]
    public void What_was_answered_while_a_gift_was_on_its_way_is_asked_again_however_late_it_comes()
    {
        TakeOver();
        var (changes, gift, late) = (new Changes(), new TaskCompletionSource<bool>(), new TaskCompletionSource<Response<int>>());
        var telling = changes.While(gift.Task);
        int asked = 0;
        var asking = changes.Ask(() => asked++ == 0 ? late.Task : Task.FromResult(Response.Success(2)));
        gift.SetResult(true);
        Complete(telling);
        late.SetResult(Response.Success(1));
        Assert.Equal(2, Complete(asking).Data);
    }
}
