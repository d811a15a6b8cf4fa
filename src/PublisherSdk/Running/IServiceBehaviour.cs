namespace Aldervane;

/// A service that gets frame and application events on the main thread. Smaller priorities are called first.
public interface IServiceBehaviour
{
    int Priority();

    /// Called in the first frame. A behaviour that is added later isn't started, but gets all other calls.
    void OnStart();

    void OnFrame();
    void OnFocusChanged(bool hasFocus);
    void OnPauseChanged(bool paused);

    /// Last chance to save data. May be called twice: when the player closes the game, and when the packages end.
    void OnQuit();
}
