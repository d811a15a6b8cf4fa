namespace Hollyrest.Backend.Storage;

public sealed class Transaction : IDisposable
{
    readonly Database data;
    readonly SemaphoreSlim turn;
    readonly long changesBefore;

    internal Transaction(Database data, SemaphoreSlim turn)
    {
        (this.data, this.turn) = (data, turn);
        data.Run($"BEGIN IMMEDIATE");
        changesBefore = data.Changes;
    }

    public bool HasChanges => data.Changes != changesBefore;

    public void Commit() => data.Run($"COMMIT");

    public void Dispose()
    {
        try
        {
            if (data.IsInTransaction) data.Run($"ROLLBACK");
        }
        finally { turn.Release(); }
    }
}
