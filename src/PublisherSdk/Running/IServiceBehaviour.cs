namespace Aldervane;

/// What the frame loop drives. Those of smaller priority are called first, all on the main thread.
public interface IServiceBehaviour
{
    int Priority();

    /// In the first frame. Who is added later isn't started, but hears of everything else.
    void OnStart();

    void OnFrame();
    void OnFocusChanged(bool hasFocus);
    void OnPauseChanged(bool paused);

    /// Whatever is to be kept is kept now. May come twice: when the player closes the game, and when the packages end.
    void OnQuit();
}
