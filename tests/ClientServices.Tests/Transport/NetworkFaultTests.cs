using Kinloft.Client.Services;
using Kinloft.Common;
using Kinloft.Common.Enums;
using Kinloft.Common.Infrastructure.ErrorResponses;
using Stage;
using static Kinloft.Client.Services.NetworkRequestPriority;

namespace ClientServices.Tests.Transport;

/// Calls under network and server faults: each completes exactly once.
public class NetworkFaultTests : TransportTest
{
    /// Answers the first calls with the given response and echoes the later ones.
    void FailFirst(int times, FaultyServer.Reply reply) =>
        Fault = request => RouteOf(request) != "clientcheck" && Interlocked.Decrement(ref times) >= 0 ? reply : null;

    public static TheoryData<string, FaultyServer.Reply> PassingTroubles => new()
    {
        { "reset", new() { IsLost = true } },
        { "cut off", Message(new Response<StringResponse>(new StringResponse { Value = "half" })) with { BreakAfter = 6 } },
        { "too many requests", new(429) },
        { "unavailable", new(503, "<html>busy</html>") },
    };

    [Theory, MemberData(nameof(PassingTroubles), DisableDiscoveryEnumeration = true)]
    public void A_passing_trouble_is_waited_out(string trouble, FaultyServer.Reply reply)
    {
        FailFirst(3, reply);
        SentCall[] calls = [Call(trouble, Alone), Call(trouble, Low), Call(trouble)];
        Pass(() => calls.All(static call => call.Answers.Count > 0));
        Assert.All(calls, call => Assert.Equal(trouble, call.Text));
        Assert.True(NetworkService.IsOnline);
        Assert.Equal(Calls.Count() - 3, Calls.DistinctBy(static call => call.Path).Count());
    }

    /// A request that never reaches the test's server must not stop the test's clock either.
    [Fact]
    public void What_got_lost_on_its_way_holds_up_nobody()
    {
        FailFirst(1, Message(new Response<StringResponse>(new StringResponse { Value = "late" })) with { Delay = 5 });
        var late = Call("late");
        Until(() => Server.Waiting == 1);
        using var lost = new WebRequest("GET", "http://127.0.0.1:1/");
        _ = lost.Send();
        Until(() => lost.IsDone);
        Pass(() => late.Answers.Count > 0);
        Assert.Equal("late", late.Text);
    }

    public static TheoryData<int, string, int> LastingTroubles => new()
    {
        { 200, "<html>log in to the hotel's network</html>", Errors.General.SerializationError.ErrorCode },
        { 404, "<html>nothing here</html>", Errors.General.EntityNotFound.ErrorCode },
        { 404, "", Errors.General.EntityNotFound.ErrorCode },
        { 500, "<html>oops</html>", Errors.General.InternalServerError.ErrorCode },
        { 500, "", Errors.General.InternalServerError.ErrorCode },
    };

    [Theory, MemberData(nameof(LastingTroubles))]
    public void Nonsense_is_an_error_for_everybody(int status, string page, int error)
    {
        Fault = _ => new FaultyServer.Reply(status, page) { Headers = { ["Content-Type"] = "text/html" } };
        NetworkService.AutoFlush = false;
        SentCall[] calls = [Call("alone", Alone), Call("one"), Call("other")];
        NetworkService.Flush();
        Answered(calls);
        Assert.Equal(error, calls[0].Error);
        Assert.All(calls, static call => Assert.False(call.Answer.IsSuccess));
    }

    [Fact]
    public void A_silent_server_is_left_after_the_time_out_and_asked_again()
    {
        FailFirst(1, new(200, "never") { StallAfter = 0 });
        var call = Call("patience", Alone);
        Until(() => Calls.Any());
        Frames(18, 1);
        Assert.Single(Calls);
        Pass(() => call.Answers.Count > 0, 1);
        Assert.Equal("patience", call.Text);
    }

    [Fact]
    public void Without_waiting_for_a_connection_time_outs_are_reported_in_the_end()
    {
        NetworkService.AlwaysOnline = true;
        Fault = static _ => new(200, "never") { StallAfter = 0 };
        var call = Call("impatience", Alone);
        Pass(() => call.Answers.Count > 0, 1);
        Assert.Equal(Errors.General.NetworkRequestTimedOut.ErrorCode, call.Error);
        Assert.Equal(4, Calls.Count());
    }

    [Theory]
    [InlineData(429)]
    [InlineData(503)]
    public void Without_waiting_for_a_connection_a_server_that_stays_too_busy_counts_as_no_answer(int status)
    {
        NetworkService.AlwaysOnline = true;
        FailFirst(3, new(status));
        var passing = Call("passing", Alone);
        Pass(() => passing.Answers.Count > 0);
        Assert.Equal((null, "passing"), (passing.Answer.Error, passing.Text));

        Fault = _ => new(status, "<html>busy</html>");
        double asked = Loop.UnscaledNow;
        var call = Call("impatience");
        Pass(() => call.Answers.Count > 0);
        Assert.Equal(Errors.General.NetworkingError.ErrorCode, call.Error);
        Assert.InRange(Loop.UnscaledNow - asked, 9, 15);
    }

    [Fact]
    public void A_server_that_is_away_for_a_minute_is_found_again()
    {
        double back = Loop.UnscaledNow + 60;
        var changes = new List<bool>();
        using var scope = IsolatedScope.Open();
        scope.RegisterDomainEventHandler(new GenericHandler<ConnectivityChangedEvent>(change => changes.Add(change.IsOnline)));
        Fault = _ => Loop.UnscaledNow < back ? new() { IsLost = true } : null;

        SentCall[] calls = [Call("one", Alone), Call("other", Alone)];
        Pass(() => calls.All(static call => call.Answers.Count > 0), 0.2);
        Assert.Equal(["one", "other"], calls.Select(static call => call.Text));
        Assert.True(Loop.UnscaledNow >= back);
        Assert.Equal([false, false, true, true], changes);
        Assert.Equal(4, Calls.Count());
    }

    [Fact]
    public void An_unavailable_server_can_count_as_no_connection()
    {
        Connect(treat503AsOffline: true);
        var reasons = new List<string?>();
        DomainEvents.RegisterDomainEventHandler<ConnectivityChangedEvent>(change => reasons.Add(change.OfflineReason));
        FailFirst(1, new(503));
        var call = Call("later", Alone);
        Pass(() => call.Answers.Count > 0);
        Assert.Equal("later", call.Text);
        Assert.Equal([null, "NoConnectionServiceUnavailable", null, null], reasons);
    }

    [Fact]
    public void Maintenance_is_told_once_and_ends_when_the_server_is_back()
    {
        bool isClosed = true;
        var told = new List<string?>();
        MaintenanceModeHelper.ShowMaintenanceModeUI = told.Add;
        Fault = _ => isClosed ? Message(Response.Failure(Errors.General.Maintenance.WithMessage("back at noon")), 569) : null;

        var call = Call("early", Alone);
        Answered(call);
        Assert.Equal(Errors.General.Maintenance.ErrorCode, call.Error);
        Assert.EndsWith("back at noon", Assert.Single(told));
        var refused = Call("too early", Alone);
        Assert.Equal(Errors.General.NetworkingError.ErrorCode, refused.Error);

        isClosed = false;
        Pass(static () => !MaintenanceModeHelper.ServerOnMaintenance, 1);
        var late = Call("late", Alone);
        Answered(late);
        Assert.Equal("late", late.Text);
    }

    [Fact]
    public void An_expired_session_is_told_as_the_server_says_it()
    {
        Fault = _ => Message(Response.Failure(Errors.Sessions.SessionTokenInvalid), 403);
        NetworkService.AutoFlush = false;
        SentCall[] calls = [Call("alone", Alone), Call("one"), Call("other")];
        NetworkService.Flush();
        Answered(calls);
        Assert.All(calls, static call => Assert.Equal(Errors.Sessions.SessionTokenInvalid.ErrorCode, call.Error));
    }

    [Fact]
    public void A_batch_with_an_answer_missing_answers_nobody()
    {
        Fault = static _ => Message(new BatchedResponse { Data = [Serializer.Serialize(Response.Success())] });
        NetworkService.AutoFlush = false;
        SentCall[] calls = [Call("one"), Call("other")];
        NetworkService.Flush();
        Answered(calls);
        Assert.All(calls, static call => Assert.Equal(Errors.General.InvalidResponse.ErrorCode, call.Error));
        Assert.Contains("incorrect number of entries", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Without_a_network_calls_wait_or_fail_as_the_game_wants()
    {
        Machine.NetworkOverride = Reachability.None;
        var waiting = Call("waiting", Alone);
        Frames(100);
        Assert.Empty(waiting.Answers);
        NetworkService.OfflineIsError = true;
        var failing = Call("failing", Alone);
        Assert.Equal(Errors.General.NetworkingError.ErrorCode, failing.Error);

        NetworkService.OfflineIsError = false;
        Machine.NetworkOverride = null;
        Answered(waiting);
        Assert.Equal("waiting", waiting.Text);
    }
}
