using Hollyrest.Backend.Calls;
using Kinloft.Common;
using Microsoft.AspNetCore.Routing;
using Verb = Kinloft.Common.HttpMethod;

/// Guarantees for route handlers: transactions, notifications after the commit, and slow work outside the database lock.
public class RouteTests : ServerTest
{
    readonly List<string> heard = [];
    Device? other;

    protected override void AddRoutes(IEndpointRouteBuilder server)
    {
        server.Post("rename/{name}", Rename);
        server.Post("rename/{name}/badly", static call => throw new InvalidOperationException($"{call.PlayerId} stumbled"));
        server.Post("rename/{name}/in-vain", call =>
        {
            Rename(call);
            return Errors.General.EntityConflict;
        });
        server.Post("rename/{name}/in-the-meantime", call =>
        {
            Rename(call);
            // Deadlock: the server can't answer the other call while this one holds the database lock, so the work runs outside.
            call.Outside("the other", () => other!.Post<StringResponse>("rename/Elm", null));
            return Response.Success();
        });
        server.Post("rename/{name}/at-length", static call =>
        {
            call.Data.Run($"UPDATE Players SET DisplayName = {new string('a', 100_000)}");
            return Response.Success();
        });
    }

    Response<StringResponse> Rename(Call call)
    {
        call.Data.Run($"UPDATE Players SET DisplayName = {call.Segment("name")} WHERE Id = {call.PlayerId}");
        call.WhenCommitted(() => heard.Add(NameOf(call.PlayerId)));
        return new StringResponse { Value = call.Player.DisplayName };
    }

    /// Waits for the call's transaction, if it is still open.
    string NameOf(int player)
    {
        using var transaction = Server.Data.Begin();
        return Hollyrest.Backend.Players.Player.Find(Server.Data, player)!.DisplayName!;
    }

    [Fact]
    public void Others_hear_only_of_what_has_really_happened()
    {
        var guest = NewGuest();

        var answers = guest.Batch<Response>(
            Device.Batched(Verb.Post, "rename/Oak"), Device.Batched(Verb.Post, "rename/Elm/in-vain"), Device.Batched(Verb.Post, "rename/Ash/badly"));

        Assert.Equal(
            [null, Errors.General.EntityConflict.ErrorCode, Errors.General.InternalServerError.ErrorCode],
            answers.Select(static answer => answer.Error?.ErrorCode));
        Assert.Equal(["Oak"], heard);
        Assert.Contains("stumbled", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void When_the_disk_is_full_the_whole_batch_is_undone_and_the_log_says_why()
    {
        var guest = NewGuest();
        string before = NameOf(guest.PlayerId);
        Server.Data.Run($"PRAGMA max_page_count = 1");

        var answer = guest.Post<StringResponse>("$batch", new List<BatchedRequest>
        {
            Device.Batched(Verb.Post, "rename/Oak"),
            Device.Batched(Verb.Post, "rename/Elm/at-length"),
        });

        Assert.Equal((Errors.General.InternalServerError.ErrorCode, before), (answer.Error?.ErrorCode, NameOf(guest.PlayerId)));
        Assert.Contains("disk is full", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Others_go_on_while_a_call_does_slow_work_and_it_still_happens_once()
    {
        var guest = NewGuest();
        other = NewGuest();

        var answers = guest.Batch<Response>(Device.Batched(Verb.Post, "rename/Ash"), Device.Batched(Verb.Post, "rename/Oak/in-the-meantime"));

        Assert.All(answers, static answer => Assert.Null(answer.Error));
        Assert.Equal(["Elm", "Oak", "Oak"], heard);
        Assert.Equal(("Oak", "Elm"), (NameOf(guest.PlayerId), NameOf(other.PlayerId)));
    }
}
