using System.Collections;
using Kinloft.Client.Services;

namespace Hollyrest;

// Restarting and quitting the game, recovering a lost session, and low disk space.
public partial class Bootstrap
{
    /// In megabytes.
    const long LowStorageMegabytes = 150, CriticalStorageMegabytes = 49;

    /// Backoff in seconds between attempts to open a session after a ban.
    static readonly Backoff banBackoff = new(2, 60);

    /// Routine that opens a new session after a lost one or a ban.
    Routine? reconnectRoutine;

    void RegisterListeners()
    {
        ListenTo(EngineEvent.Restart, OnRestart);
        ListenTo(EngineEvent.Quit, ShowQuitConfirmation);
        ListenTo(EngineEvent.OnDiskFull, OnDiskFull);
        this.Listen<SessionLostEvent>(_ => Return(ReopenLostSession()));
        this.Listen<BannedEvent>(_ => Return(ReopenSessionAfterBan()));

        // The listener must not take an argument, because a restart removes all listeners that do.
        void ListenTo(EngineEvent e, Action listener) => this.Listen(e, listener);
        void Return(IEnumerator way) { if (Engine.IsRunning && reconnectRoutine is not { IsRunning: true }) reconnectRoutine = Run(way); }
    }

    /// Restarts the game, even in the middle of another start.
    void OnRestart()
    {
        Log.LogChannel("RESTART", Log.Channel.Release);
        StopRoutines();
        Run(Restart());
    }

    /// Signs in again by device, with retries until there is a session. A player whose account is lost gets a new one.
    static IEnumerator ReopenLostSession()
    {
        yield return AuthServices.SignInAgain();
        yield return OpenSession(pause);
    }

    /// A ban may be lifted early, and its end depends on the server's clock. The session is therefore retried regularly.
    static IEnumerator ReopenSessionAfterBan()
    {
        yield return Wait.RealSeconds(banBackoff.Shortest);
        yield return OpenSession(banBackoff);
    }

    /// Retries until there is a session, without which the server pushes no events. If it belongs to another player, the game restarts.
    static IEnumerator OpenSession(Backoff pause)
    {
        for (int tries = 0; !UserManager.ShouldSyncUser; tries++)
        {
            var opening = AuthServices.Open(failSilentlyOnNetworkErrors: true);
            yield return opening;
            if (opening.Result && !UserManager.ShouldSyncUser) yield break;
            yield return Wait.RealSeconds(pause.After(tries));
        }
        EventManager.Invoke(EngineEvent.Restart);
    }

    IEnumerator Restart()
    {
        // The code that has requested the restart has to finish first.
        yield return null;
        LocalStorage.SetUser(0);
        Window.Background = Color.Black;
        Engine.Clear();
        yield return null;
        Engine.IsStopping = false;
        yield return Boot();
    }

    static void ShowQuitConfirmation() => CanvasManager.Instance?.Message(new MessageData
    {
        Title = StringConstants.QuitGame,
        Body = StringConstants.ConfirmQuit,
        ButtonDatas =
        [
            new() { Label = StringConstants.Cancel, Color = GameConstants.Colors.TextDefaultDarkBlue },
            new() { Label = StringConstants.ConfirmQuitButton, Color = GameConstants.Colors.SaleBundleRed, Action = Loop.Quit },
        ],
    });

    /// Warns early the first time, and later only if hardly any space is left. A completely full disk is reported by the regular disk check.
    static void OnDiskFull()
    {
        if (Folders.FindWriteError() is not null) return;
        if (CanvasManager.Instance is not { ErrorPopupCount: 0, Layers.Tutorial.Blocked: false } canvas) return;
        long free = Machine.FreeDiskInMegabytes(Folders.Data);
        bool isEnough = LocalStorage.HasSeenStorageMessage ? free > CriticalStorageMegabytes : free >= LowStorageMegabytes;
        if (isEnough) return;
        LocalStorage.HasSeenStorageMessage = true;
        canvas.ErrorMessage(ErrorMessages.LowStorage);
    }
}
