using System.Collections;

namespace Hollyrest;

/// Looks every few seconds whether anything can be saved. While it can't, nobody gets into the game or keeps what he does there: the player reads why.
public class DiskWatch : Component
{
    const double BetweenLooks = 5;

    public override void OnStart() => Run(Watch());

    static IEnumerator Watch()
    {
        for (bool wasInTrouble = false; ;)
        {
            var look = Task.Run(Folders.FindTrouble);
            yield return look;
            if (look.Result is { } trouble)
            {
                bool isFull = LocalStorage.IsDiskFullException(trouble);
                Engine.Get<ServerNotices>()?.Trouble = isFull ? static () => ErrorMessages.LowStorage : static () => ErrorMessages.ReadOnly;
            }
            else
            {
                Engine.Get<ServerNotices>()?.Trouble = null;
                if (wasInTrouble) Preferences.Save();
                // A disk that was full for a moment may have had room again before anybody looked.
                LocalStorage.SaveUnwritten();
            }
            wasInTrouble = look.Result is not null;
            yield return Wait.RealSeconds(BetweenLooks);
        }
    }
}
