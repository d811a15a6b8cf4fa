namespace Hollyrest;

/// Tells the publisher of one side of the game. It is made once, and hears the game from Init to Deinit.
public interface ITracker
{
    void Init();
    void Deinit();
}
