using System.Collections;
using Kinloft.Client.Services;

namespace Hollyrest;

// The game begins anew, the player wants to leave, the disk is full.
public partial class Bootstrap
{
    /// In megabytes.
    const long LittleStorage = 150, VeryLittleStorage = 49;

    /// Between two questions whether a player who was shut out is let in again.
    static readonly DoublingPause exile = new(2, 60);

    /// Into a session, for a player who has lost his, or was shut out.
    Routine? wayBack;

    void ListenForEndings()
    {
        Hear(EngineEvent.Restart, OnRestart);
        Hear(EngineEvent.Quit, AskToQuit);
        Hear(EngineEvent.OnDiskFull, OnDiskFull);
        this.Listen<SessionLostEvent>(_ => Return(ComeBack()));
        this.Listen<BannedEvent>(_ => Return(ComeBackFromExile()));

        // A restart forgets those who take an argument.
        void Hear(EngineEvent e, Action listener) => this.Listen(e, listener);
        void Return(IEnumerator way) { if (Engine.IsRunning && wayBack is not { IsRunning: true }) wayBack = Run(way); }
    }

    /// At any time, also during another start.
    void OnRestart()
    {
        Log.LogChannel("RESTART", Log.Channel.Release);
        StopRoutines();
        Run(Restart());
    }

    /// The device is let in again, however long that takes. Whose account is gone begins anew, as somebody else.
    static IEnumerator ComeBack()
    {
        yield return AuthServices.SignInAgain();
        yield return OpenSession(pause);
    }

    /// A ban may be lifted at any time, and ends by the server's clock.
    static IEnumerator ComeBackFromExile()
    {
        yield return Wait.RealSeconds(exile.Shortest);
        yield return OpenSession(exile);
    }

    /// The server tells what happens only to those who have opened one.
    static IEnumerator OpenSession(DoublingPause pause)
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
        // Whoever asked for it is still at work.
        yield return null;
        LocalStorage.SetUser(0);
        Window.Background = Color.Black;
        Engine.Clear();
        yield return null;
        Engine.IsStopping = false;
        yield return Boot();
    }

    static void AskToQuit() => CanvasManager.Instance?.Message(new MessageData
    {
        Title = StringConstants.QuitGame,
        Body = StringConstants.ConfirmQuit,
        ButtonDatas =
        [
            new() { Label = StringConstants.Cancel, Color = GameConstants.Colors.TextDefaultDarkBlue },
            new() { Label = StringConstants.ConfirmQuitButton, Color = GameConstants.Colors.SaleBundleRed, Action = Loop.Quit },
        ],
    });

    /// The first time early, later only when there is hardly anything left. When there is nothing left at all, the disk watch says so.
    static void OnDiskFull()
    {
        if (Folders.FindTrouble() is not null) return;
        if (CanvasManager.Instance is not { ErrorPopupCount: 0, Layers.Tutorial.Blocked: false } canvas) return;
        long free = Machine.FreeDiskInMegabytes(Folders.Data);
        bool isEnough = LocalStorage.HasSeenStorageMessage ? free > VeryLittleStorage : free >= LittleStorage;
        if (isEnough) return;
        LocalStorage.HasSeenStorageMessage = true;
        canvas.ErrorMessage(ErrorMessages.LowStorage);
    }
}
