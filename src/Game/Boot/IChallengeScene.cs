namespace Hollyrest;

/// The garden that is being designed, as far as it takes to bring it to the screen.
public interface IChallengeScene
{
    Camera Camera { get; }

    /// Nothing in it moves by itself.
    void SetFrozen(bool frozen);
    void SetWindActive(bool active);
}
