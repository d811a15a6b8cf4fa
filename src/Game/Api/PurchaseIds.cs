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

    public static string Take(string what)
    {
        var open = LocalStorage.GetFlags(File);
        foreach (string old in open.Keys.Where(one => Math.Abs(Time.Now - open.Get(one, 0L)) > SecondsKept).ToList()) LocalStorage.DeleteFlag(File, old);
        if (open.Keys.FirstOrDefault(one => one.EndsWith(' ' + what)) is { } known) return known[..known.IndexOf(' ')];
        string id = Guid.NewGuid().ToString("N");
        LocalStorage.SaveFlag(File, $"{id} {what}", Time.Now);
        return id;
    }

    /// Forgets the id once the server has spoken.
    public static Action<Response<T>> Watch<T>(string id, Action<Response<T>>? callback = null) => answer =>
    {
        if (answer.Error?.IsNetworkError() != true && LocalStorage.GetFlags(File).Keys.FirstOrDefault(one => one.StartsWith(id)) is { } open) LocalStorage.DeleteFlag(File, open);
        callback?.Invoke(answer);
    };
}
