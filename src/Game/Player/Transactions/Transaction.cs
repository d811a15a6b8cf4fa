namespace Tollmere.Transactions;

/// Something that the player pays for. It is checked here, carried out by the server, and tells everybody who listens how it went.
public sealed class Transaction
{
    public enum Status
    {
        Init,
        Pending,
        /// Refused, by the purse or by the server.
        Fail,
        /// Something broke.
        Error,
        Success,
    }

    /// What this one is to make possible: it is tried again afterwards.
    public Transaction? RootTransaction { get; set; }

    public Status CurrentStatus { get; set; }
    public List<LineItem> Costs { get; set; } = [];
    public List<LineItem> Rewards { get; set; } = [];

    /// By which its id is found again when the answer was lost.
    public string? PurchaseName { get; init; }

    /// For the listeners.
    public Dictionary<string, object>? Data { get; set; }

    public ClientResult ClientResult { get; set; }
    public ServerResult? ServerResult { get; set; }

    /// Decides on the client's result.
    public event Action<Transaction>? ClientValidation;
    public event Action<Transaction>? OnClientError;

    /// Brings the server's result.
    public Func<Transaction, Task>? ServerValidation { get; set; }
    public event Action<Transaction>? OnServerError;

    /// Before anybody hears that it is finished.
    public event Action<Transaction>? OnSuccessTransaction;
    public event Action<Transaction>? OnFinished;

    public bool IsFinished => CurrentStatus > Status.Pending;
    public bool Success => ClientResult == ClientResult.Success && ServerResult is { Success: true };

    /// May be tried again. What it throws is a call that got no answer in time, or somebody's mistake; everything else is told by the status.
    public async Task<Transaction> TryTransaction()
    {
        try { Finish(await Attempt()); }
        catch (Exception exception)
        {
            Output.Exception(exception, "A transaction broke off");
            Finish(Status.Error);
            throw;
        }
        if (CurrentStatus == Status.Success && RootTransaction is { Rewards.Count: > 0 } root && !root.Rewards.TrueForAll(Rewards.Contains))
            await root.TryTransaction();
        return this;
    }

    async Task<Status> Attempt()
    {
        CurrentStatus = Status.Pending;
        ClientValidation?.Invoke(this);
        if (ClientResult != ClientResult.Success)
        {
            OnClientError?.Invoke(this);
            return Status.Fail;
        }
        ServerResult = null;
        await (ServerValidation ?? throw new InvalidOperationException("Nobody asks the server."))(this);
        if (ServerResult is not { } result) throw new InvalidOperationException("The server's result is missing.");
        (result.Success ? OnSuccessTransaction : OnServerError)?.Invoke(this);
        return result.Success ? Status.Success : Status.Fail;
    }

    void Finish(Status status)
    {
        CurrentStatus = status;
        OnFinished?.Invoke(this);
    }

    /// Adds up what stands in its lists several times. Lists of others stay as they are.
    public void Condense() => (Rewards, Costs) = (TransactionUtilities.Condense(Rewards), TransactionUtilities.Condense(Costs));
}

public enum ClientResult
{
    Success,
    NotEnoughCurrency,
}
