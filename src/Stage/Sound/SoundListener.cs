namespace Stage;

/// Makes sounds audible: without an enabled listener, all sources are silent.
public sealed class SoundListener : Component
{
    internal static int Active { get; private set; }

    public override void OnEnable() => Active++;
    public override void OnDisable() => Active--;
}
