namespace Tollmere.Transactions;

/// A purchase. The client checks it, the server carries it out, and events report the result.
public sealed class Transaction
{
    public enum Status
    {
        Init,
        Pending,
        /// Refused by the client's check or by the server.
        Fail,
        /// Ended by an exception.
        Error,
        Success,
    }

    /// The purchase that this one provides the currency for. It is carried out right after this one.
    public Transaction? RootTransaction { get; set; }

    public Status CurrentStatus { get; set; }
    public List<LineItem> Costs { get; set; } = [];
    public List<LineItem> Rewards { get; set; } = [];

    /// Idempotency: a retry finds the id of a purchase whose response was lost by this name.
    public string? PurchaseName { get; init; }

    /// For the listeners.
    public Dictionary<string, object>? Data { get; set; }

    public ClientResult ClientResult { get; set; }
    public ServerResult? ServerResult { get; set; }

    /// Sets the client's result.
    public event Action<Transaction>? ClientValidation;
    public event Action<Transaction>? OnClientError;

    /// Sends the purchase and sets the server's result.
    public Func<Transaction, Task>? ServerValidation { get; set; }
    public event Action<Transaction>? OnServerError;

    /// Raised before OnFinished.
    public event Action<Transaction>? OnSuccessTransaction;
    public event Action<Transaction>? OnFinished;

    public bool IsFinished => CurrentStatus > Status.Pending;
    public bool Success => ClientResult == ClientResult.Success && ServerResult is { Success: true };

    /// Carries out the purchase, and can be called again. The status tells of refusals, while a timeout or a programming error throws.
    public async Task<Transaction> TryTransaction()
    {
        try { Finish(await Attempt()); }
        catch (Exception exception)
        {
            Output.Exception(exception, "A transaction broke off");
            Finish(Status.Error);
            throw;
        }
        // The root is skipped if this purchase has brought all of its rewards already.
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

    /// Merges entries for the same commodity. Creates new lists, because the old ones may belong to others.
    public void Condense() => (Rewards, Costs) = (TransactionUtilities.Condense(Rewards), TransactionUtilities.Condense(Costs));
}

public enum ClientResult
{
    Success,
    NotEnoughCurrency,
}
