using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// Sends at the end of each frame what the frame has asked for. Stands on a persistent object of the game.
public sealed class NetworkServiceFlusher : Component
{
    public override void OnStart() => Run(FlushEveryFrame());

    static IEnumerator FlushEveryFrame()
    {
        while (true)
        {
            // Each start of the services sets it anew.
            NetworkService.AutoFlush = false;
            yield return Wait.EndOfFrame;
            NetworkService.Update(false);
        }
    }
}
