using Hollyrest;
using Kinloft.Common;

public class StaleResponseGuardTests : GameTest
{
    /// Race condition: a request that was sent while a gift was pending may miss that gift, so it is repeated, however late its response arrives.
    [Fact]
    public void What_was_answered_while_a_gift_was_on_its_way_is_asked_again_however_late_it_comes()
    {
        ClaimMainThread();
        var (changes, gift, late) = (new StaleResponseGuard(), new TaskCompletionSource<bool>(), new TaskCompletionSource<Response<int>>());
        var telling = changes.While(gift.Task);
        int asked = 0;
        var asking = changes.Ask(() => asked++ == 0 ? late.Task : Task.FromResult(Response.Success(2)));
        gift.SetResult(true);
        Complete(telling);
        late.SetResult(Response.Success(1));
        Assert.Equal(2, Complete(asking).Data);
    }

    /// Race condition: on a slow machine both responses arrive before either is processed.
    [Fact]
    public void What_was_asked_last_stands_also_when_an_earlier_answer_arrives_right_after_it()
    {
        ClaimMainThread();
        var (changes, taken) = (new StaleResponseGuard(), new List<int>());
        var (early, late) = (new TaskCompletionSource<Response<int>>(), new TaskCompletionSource<Response<int>>());
        int asked = 0;
        var first = Take(() => asked++ == 0 ? early.Task : Task.FromResult(Response.Success(3)));
        var second = Take(() => late.Task);
        late.SetResult(Response.Success(2));
        early.SetResult(Response.Success(1));
        Complete(Task.WhenAll(first, second));
        Assert.Equal([2, 3], taken);

        async Task Take(Func<Task<Response<int>>> question) => taken.Add((await changes.Ask(question)).Data);
    }
}
