using Kinloft.Client.Services;
using Kinloft.Common;
using Stage;

/// Client actions that the server doesn't accept at once, such as rejected ones and those that it leaves for later.
public sealed class ClientActionLogTests : PlayerTest
{
    /// The coins of each call's actions, in order.
    readonly List<long[]> calls = [];
    readonly List<FailedClientActionsDomainEvent> failures = [];

    protected override void Configure(KinloftServicesConfiguration settings)
    {
        settings.IsOfflineEnabled = true;
        ClientActionManager.Initialize(typeof(ClientActionManager).Assembly);
        DomainEvents.RegisterDomainEventHandler<FailedClientActionsDomainEvent>(failures.Add);
    }

    static IClientActionLog Actions => CommonServiceFactory.GetService<IClientActionLog>();

    void Answer(Func<List<ClientAction>, Response<ClientActionsResponse>> answer) => Answers["POST clientactions"] = body =>
    {
        var actions = Read<ClientActionsRequest>(body).ClientActions!;
        lock (calls) calls.Add([.. actions.Select(Coins)]);
        return answer(actions);
    };

    static long Coins(ClientAction action) => ((TransactionClientAction)action).Adjustments![0].Quantity;

    static List<string> Ids(IEnumerable<ClientAction> actions) => [.. actions.Select(action => action.Id!)];

    static void Earn(params ReadOnlySpan<long> coins)
    {
        foreach (long amount in coins)
            Assert.True(ClientActionManager.Execute(new TransactionClientAction { Adjustments = [new() { CommodityKey = "coins", Quantity = amount }] }));
    }

    static void UntilSent() => Until(() => !Actions.HasPendingClientActionsToSend, 0.1);

    [Fact]
    public void An_action_that_is_refused_for_ever_holds_up_no_other()
    {
        Answer(actions => actions.Exists(action => Coins(action) == 2)
            ? Errors.General.ParameterValidationFailed
            : new ClientActionsResponse { Processed = Ids(actions) });
        Until(() => !IsBusy);
        Earn(1, 2, 3);
        UntilSent();

        Assert.Equal([1, 3], calls.Where(call => !call.Contains(2)).SelectMany(call => call));
        Assert.Equal(2, Coins(Assert.Single(Assert.Single(failures).FailedActions).ClientAction));
        StartAgain();
        UntilSent();
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void What_the_server_has_not_got_to_is_sent_again_when_it_wants_it()
    {
        Answer(actions => calls.Count > 1
            ? new ClientActionsResponse { Processed = Ids(actions) }
            : new ClientActionsResponse { Processed = Ids(actions.Take(1)), Unprocessed = Ids(actions.Skip(1)), RetryAfter = TimeSpan.FromSeconds(30) });
        double start = Loop.UnscaledNow;
        Earn(1);
        Earn(2, 3);
        UntilSent();

        Assert.Equal([1, 2, 3], calls.SelectMany(call => call).Distinct());
        Assert.InRange(Loop.UnscaledNow - start, 29, 35);
    }

    [Fact]
    public void Who_has_signed_in_again_is_heard_under_his_new_token()
    {
        Answer(actions => Tokens.Last() == "token" ? new ClientActionsResponse { Processed = Ids(actions) } : Errors.Sessions.SessionTokenInvalid);
        Users.User!.SecretKey = "damaged";
        Earn(1);
        UntilQuiet();
        Assert.True(Actions.HasPendingClientActionsToSend);

        Assert.Null(Ended(Users.RecoverSession));
        UntilSent();
        TakeErrors();
    }

    [Fact]
    public void A_file_that_cannot_be_read_holds_up_no_action()
    {
        Answer(_ => Errors.General.InternalServerError);
        Earn(1, 2);
        string[] files = [];
        Until(() => (files = Directory.GetFiles(IOUtility.PersistentDataPath, "*.ca", SearchOption.AllDirectories)).Length == 2);
        UntilQuiet();
        End();
        File.WriteAllText(files.Order().First(), "nonsense");
        Answer(actions => new ClientActionsResponse { Processed = Ids(actions) });
        calls.Clear();
        StartAgain();
        UntilSent();

        Assert.Single(Assert.Single(calls));
        TakeErrors();
    }
}
