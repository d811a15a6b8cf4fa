using Kinloft.Client.Services;
using Kinloft.Common;

namespace Hollyrest;

/// Each purchase has an id, which is on the disk until there is an answer. Whoever asks for the same thing meanwhile, since the answer was lost, the game was
/// closed or a finger was too quick, gets what the first call brought and pays once.
static class PurchaseIds
{
    const string File = "purchases";

    /// Whoever comes back later than this wants another one.
    const long SecondsKept = Time.Hour, SecondsAfterLateAnswer = 3;

    public static string Take(string what)
    {
        var open = LocalStorage.GetFlags(File);
        LocalStorage.DeleteFlags(File, [.. open.Keys.Where(one => Math.Abs(Time.Now - open.Get(one, 0L)) > SecondsKept)]);
        if (open.Keys.FirstOrDefault(one => one.EndsWith($": {what}")) is { } known) return known.Split(':')[0];
        string id = Guid.NewGuid().ToString("N");
        LocalStorage.SaveFlag(File, $"{id}: {what}", Time.Now);
        return id;
    }

    /// Forgets the id once the server has spoken, and says whether it has. Whoever had given up waiting may be pressing Buy again just now,
    /// and means the same purchase.
    public static bool Heard(string id, Error? error, bool isLate)
    {
        if (error?.IsNetworkError() == true) return false;
        foreach (string one in LocalStorage.GetFlags(File).Keys.Where(one => one.StartsWith(id)).ToList())
            if (isLate && error is null) LocalStorage.SaveFlag(File, one, Time.Now - SecondsKept + SecondsAfterLateAnswer);
            else LocalStorage.DeleteFlags(File, [one]);
        return true;
    }
}
