using System.Collections;
using Kinloft.Client.Services;

namespace Hollyrest;

// The game begins anew, the player wants to leave, the disk is full.
public partial class Bootstrap
{
    /// In megabytes.
    const long LittleStorage = 150, VeryLittleStorage = 49;

    /// Into a session, for a player who has lost his, or was shut out for a time.
    Routine? wayBack, exile;

    void ListenForEndings()
    {
        Hear(EngineEvent.Restart, OnRestart);
        Hear(EngineEvent.Quit, AskToQuit);
        Hear(EngineEvent.OnDiskFull, OnDiskFull);
        this.Listen<SessionLostEvent>(_ => { if (Engine.IsRunning && wayBack is not { IsRunning: true }) wayBack = Run(ComeBack()); });
        this.Listen<BannedEvent>(ban =>
        {
            if (ban.BannedUntilUtc is { } end && Engine.IsRunning && exile is not { IsRunning: true }) exile = Run(ComeBackAfter(end));
        });

        // A restart forgets those who take an argument.
        void Hear(EngineEvent e, Action listener) => this.Listen(e, listener);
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
        yield return OpenSession();
    }

    static IEnumerator ComeBackAfter(DateTime ban)
    {
        while (Time.Now <= Time.ToLong(ban)) yield return null;
        yield return OpenSession();
    }

    /// The server tells what happens only to those who have opened one.
    static IEnumerator OpenSession()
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
