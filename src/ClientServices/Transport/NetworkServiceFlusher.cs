using System.Collections;
using Stage;

namespace Kinloft.Client.Services;

/// Flushes the request queue at the end of each frame, so that the frame's requests share a batch. Belongs on an object that outlives restarts of the game.
public sealed class NetworkServiceFlusher : Component
{
    public override void OnStart() => Run(FlushEveryFrame());

    static IEnumerator FlushEveryFrame()
    {
        while (true)
        {
            // Set in every frame, because each start of the services turns it on again.
            NetworkService.AutoFlush = false;
            yield return Wait.EndOfFrame;
            NetworkService.Update(false);
        }
    }
}
