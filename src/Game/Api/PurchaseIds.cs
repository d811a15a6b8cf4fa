using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Keeps an idempotency key on disk for every purchase without a response. A retry after a lost response, a restart or a double tap sends the same key, so it
/// gets the first result and pays only once.
static class PurchaseIds
{
    const string File = "purchases";

    /// Lifetime of a key. A later attempt counts as a new purchase.
    const long LifetimeSeconds = Time.Hour;

    /// Time for a retry after the player has closed the message about a timeout.
    public const long RetrySeconds = 10;

    public static string Take(string what)
    {
        string purchase = FindOpen(what) ?? $"{Guid.NewGuid():N}: {what}";
        // The key's lifetime begins again, because this response may be lost, too.
        LocalStorage.SaveFlag(File, purchase, Time.Now);
        return purchase.Split(':')[0];
    }

    /// Whether a purchase has had no response yet, or only a late one. The player may have paid for it already.
    public static bool IsOpen(string what) => FindOpen(what) is not null;

    static string? FindOpen(string what)
    {
        var open = LocalStorage.GetFlags(File);
        LocalStorage.DeleteFlags(File, [.. open.Keys.Where(one => Math.Abs(Time.Now - open.Get(one, 0L)) > LifetimeSeconds)]);
        return open.Keys.FirstOrDefault(one => one.EndsWith($": {what}"));
    }

    /// Whether the player may be about to retry a purchase: one without a response is less than a minute old, or the message about its timeout has just been
    /// closed.
    public static bool IsRetryLikely => LocalStorage.GetFlags(File) is var open
        && open.Keys.Any(one => Math.Abs(Time.Now - open.Get(one, 0L)) is <= Time.Minute or >= LifetimeSeconds - RetrySeconds and <= LifetimeSeconds);

    /// Releases the key of a purchase that the server has answered. Returns false after a network error, when the key is kept.
    public static bool ReleaseIfAnswered(string id, Error? error, bool isLate)
    {
        if (error?.IsNetworkError() == true) return false;
        if (isLate && error is null) ReleaseAfterMessage(id);
        else LocalStorage.DeleteFlags(File, Find(id));
        return true;
    }

    /// After a timeout, the error message tells the player to try again. The key therefore stays valid until shortly after that message is closed.
    static async void ReleaseAfterMessage(string id)
    {
        await Wait.While(static () => CanvasManager.Instance is { ErrorPopupCount: > 0 });
        foreach (string one in Find(id)) LocalStorage.SaveFlag(File, one, Time.Now - LifetimeSeconds + RetrySeconds);
    }

    static List<string> Find(string id) => [.. LocalStorage.GetFlags(File).Keys.Where(one => one.StartsWith(id))];
}
