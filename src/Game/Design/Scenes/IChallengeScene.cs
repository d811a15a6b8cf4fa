namespace Hollyrest;

/// The garden that is being designed, as far as it takes to bring it to the screen.
public interface IChallengeScene
{
    Camera Camera { get; }

    /// The camera stands where it sees the whole garden like this.
    Composition Composition { get; set; }

    /// Nothing in it moves by itself.
    void SetFrozen(bool frozen);
    void SetWindActive(bool active);
}
