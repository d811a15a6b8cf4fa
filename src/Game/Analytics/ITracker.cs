namespace Hollyrest;

/// Reports one feature of the game to analytics. Listens to the game's events from Init to Deinit.
public interface ITracker
{
    void Init();
    void Deinit();
}
