using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;
using static Kinloft.Client.Services.NetworkRequestPriority;

namespace ClientServices.Tests.Transport;

public class QueueTests : TransportTest
{
    [Fact]
    public void Calls_without_hurry_gather_until_ten_wait()
    {
        var calls = Enumerable.Range(0, 9).Select(static i => Call($"{i}", Low)).ToList();
        Frames(5);
        Assert.Empty(Calls);

        calls.Add(Call("9", Low));
        Answered([.. calls]);
        Assert.Equal(Enumerable.Range(0, 10).Select(static i => $"{i}"), calls.Select(static call => call.Text));
        Assert.Equal("$batchparallel", RouteOf(Assert.Single(Calls)));
    }

    [Fact]
    public void The_flusher_sends_a_frames_calls_together()
    {
        new SceneObject("flusher").Add<NetworkServiceFlusher>();
        Frames(1);
        SentCall[] calls = [Call("a", Low), Call("b"), Call("c"), Call("d", Background), Call("e", Alone)];
        Answered(calls);
        Assert.Equal(["a", "b", "c", "d", "e"], calls.Select(static call => call.Text));
        Assert.Equal(["$batchparallel", "echo", "echo"], Calls.Select(RouteOf).Order());
    }

    [Fact]
    public void Each_call_is_carried_out_after_the_one_it_depends_on()
    {
        NetworkService.AutoFlush = false;
        var first = Call("first", Low);
        var second = Call("second", after: first.Request);
        NetworkService.Flush();
        Until(() => first.Request.IsRunning);
        var third = Call("third", after: second.Request);
        NetworkService.Flush();
        NetworkService.AutoFlush = true;
        Answered(first, second, third);

        Assert.Equal("third", third.Text);
        Assert.Equal(["$batch", "echo"], Calls.Select(RouteOf));
    }

    [Fact]
    public void Calls_that_wait_for_each_other_are_refused()
    {
        NetworkService.AutoFlush = false;
        var (one, other) = (Call("one"), Call("other"));
        (one.Request.DependsOn, other.Request.DependsOn) = (other.Request, one.Request);
        NetworkService.Flush();
        Answered(one, other);
        Assert.Equal([Errors.General.SerializationError.ErrorCode, Errors.General.SerializationError.ErrorCode], [one.Error, other.Error]);
        Assert.Contains("Cyclic dependency", Assert.Single(TakeErrors()));
        Assert.Empty(Calls);
    }

    [Fact]
    public void A_call_that_needs_a_player_waits_until_one_is_signed_in()
    {
        NetworkService.AutoFlush = false;
        SentCall early = Call("early"), other = Call("other");
        early.Request.NeedsSession = true;
        NetworkService.AutoFlush = true;
        NetworkService.Flush();
        Answered(other);
        Assert.Empty(early.Answers);

        NetworkService.BuildDefaultQueryParameters(new() { SecretKey = "token" });
        Answered(early);
        Assert.Equal("early", early.Text);
        Assert.Equal("token", Calls.Last().Headers["X-Kinloft-SessionToken"]);
    }

    [Fact]
    public void A_call_that_cant_be_written_fails_alone()
    {
        NetworkService.AutoFlush = false;
        SentCall[] calls = [Call("a"), Call("b"), Call("c")];
        calls[1].Request.Request = new CommodityCreditRequest { Tags = [null!] };
        NetworkService.Flush();
        Answered(calls);

        Assert.Equal([null, Errors.General.SerializationError.ErrorCode, null], calls.Select(static call => call.Error));
        Assert.Equal(("a", "c"), (calls[0].Text, calls[2].Text));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void Who_waits_for_a_place_goes_by_priority()
    {
        var limiter = new PriorityConcurrencyLimiter<int>(1);
        Assert.True(limiter.Enter(0, out _));
        limiter.Enter(1, out var low);
        limiter.Enter(0, out var gone);
        limiter.Enter(0, out var high);
        limiter.Leave(gone!);

        limiter.Release();
        Assert.Equal((true, false), (high!.IsOver, low!.IsOver));
        limiter.MaxConcurrency = 2;
        Assert.True(low.IsOver);
        Assert.Equal(2, limiter.CurrentCount);
    }

    [Fact]
    public void A_stopped_call_leaves_its_batch_and_its_place_to_others()
    {
        NetworkService.MaxNumberOfConcurrentApiRequests = 0;
        NetworkService.AutoFlush = false;
        SentCall[] calls = [Call("a"), Call("b"), Call("c")];
        NetworkService.Flush();
        Until(() => calls[1].Request.IsCancellable);
        Assert.True(NetworkService.ForceStopNetworkRequest(calls[1].Request));
        Until(() => calls[0].Request.IsCancellable);
        NetworkService.MaxNumberOfConcurrentApiRequests = 1;
        Answered(calls[0], calls[2]);

        Assert.Empty(calls[1].Answers);
        Assert.Equal(NetworkRequestStatus.Cancelled, calls[1].Request.Status);
        Assert.False(NetworkService.ForceStopNetworkRequest(calls[0].Request));
    }

    [Fact]
    public void A_callback_that_fails_harms_nobody_else()
    {
        NetworkService.AutoFlush = false;
        var bad = new NetworkRequest("echo", static _ => throw new InvalidOperationException(), HttpMethod.Post, new PurchaseRequest(), Low);
        NetworkService.QueueNetworkRequest(bad);
        var good = Call("good");
        NetworkService.Flush();
        Answered(good);
        Assert.Equal("good", good.Text);
        Assert.Equal(NetworkRequestStatus.Completed, bad.Status);
        Assert.Contains("Exception was thrown by network response handler", Assert.Single(TakeErrors()));
    }
}
