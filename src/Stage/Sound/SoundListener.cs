namespace Stage;

/// The ears of the game: while there is none, sources play unheard.
public sealed class SoundListener : Component
{
    internal static int Active { get; private set; }

    public override void OnEnable() => Active++;
    public override void OnDisable() => Active--;
}
