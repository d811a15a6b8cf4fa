using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// Sends at the end of each frame what the frame has asked for. Stands on a persistent object of the game.
public sealed class NetworkServiceFlusher : Component
{
    public override void OnStart() => Run(FlushEveryFrame());

    static IEnumerator FlushEveryFrame()
    {
        NetworkService.AutoFlush = false;
        while (true)
        {
            yield return Wait.EndOfFrame;
            NetworkService.Update(false);
        }
    }
}
