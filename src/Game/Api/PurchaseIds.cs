using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Each purchase has an id, which is on the disk until there is an answer. Whoever asks for the same thing meanwhile, since the answer was lost, the game was
/// closed or a finger was too quick, gets what the first call brought and pays once.
static class PurchaseIds
{
    const string File = "purchases";

    /// Whoever comes back later than this wants another one.
    const long SecondsKept = Time.Hour;

    /// After he has read that he may.
    public const long SecondsToTryAgain = 10;

    public static string Take(string what)
    {
        string purchase = FindOpen(what) ?? $"{Guid.NewGuid():N}: {what}";
        // This answer may be lost, too.
        LocalStorage.SaveFlag(File, purchase, Time.Now);
        return purchase.Split(':')[0];
    }

    /// Whoever asks for it now may have paid already.
    public static bool IsOpen(string what) => FindOpen(what) is not null;

    static string? FindOpen(string what)
    {
        var open = LocalStorage.GetFlags(File);
        LocalStorage.DeleteFlags(File, [.. open.Keys.Where(one => Math.Abs(Time.Now - open.Get(one, 0L)) > SecondsKept)]);
        return open.Keys.FirstOrDefault(one => one.EndsWith($": {what}"));
    }

    /// Somebody has heard nothing of what he wanted, and may try again just now.
    public static bool IsAnyTried => LocalStorage.GetFlags(File) is var open
        && open.Keys.Any(one => Math.Abs(Time.Now - open.Get(one, 0L)) is <= Time.Minute or >= SecondsKept - SecondsToTryAgain and <= SecondsKept);

    /// Forgets the id once the server has spoken, and says whether it has.
    public static bool Heard(string id, Error? error, bool isLate)
    {
        if (error?.IsNetworkError() == true) return false;
        if (isLate && error is null) ForgetSoon(id);
        else LocalStorage.DeleteFlags(File, Find(id));
        return true;
    }

    /// Whoever had given up waiting reads that he may try again, and means the same purchase.
    static async void ForgetSoon(string id)
    {
        await Wait.While(static () => CanvasManager.Instance is { ErrorPopupCount: > 0 });
        foreach (string one in Find(id)) LocalStorage.SaveFlag(File, one, Time.Now - SecondsKept + SecondsToTryAgain);
    }

    static List<string> Find(string id) => [.. LocalStorage.GetFlags(File).Keys.Where(one => one.StartsWith(id))];
}
