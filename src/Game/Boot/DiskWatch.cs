using System.Collections;

namespace Hollyrest;

/// Checks every few seconds whether the disk is writable, and tells the player if it isn't: nothing could be saved then.
public class DiskWatch : Component
{
    const double CheckIntervalSeconds = 5;

    public override void OnStart() => Run(Watch());

    static IEnumerator Watch()
    {
        for (bool wasInTrouble = false; ;)
        {
            var look = Task.Run(Folders.FindWriteError);
            yield return look;
            if (look.Result is { } trouble)
            {
                bool isFull = LocalStorage.IsDiskFullException(trouble);
                Engine.Get<ServerNotices>()?.DiskWarning = isFull ? static () => ErrorMessages.LowStorage : static () => ErrorMessages.ReadOnly;
            }
            else
            {
                Engine.Get<ServerNotices>()?.DiskWarning = null;
                if (wasInTrouble) Preferences.Save();
                // Race: the disk may have been full only between two checks, so failed writes are always retried.
                LocalStorage.SaveUnwritten();
            }
            wasInTrouble = look.Result is not null;
            yield return Wait.RealSeconds(CheckIntervalSeconds);
        }
    }
}
