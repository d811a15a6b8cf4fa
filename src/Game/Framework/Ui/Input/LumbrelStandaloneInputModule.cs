namespace Hollyrest;

/// Multi-touch filter: several fingers may move a garden, but once one of them is on the UI, only the first finger counts.
public class LumbrelStandaloneInputModule : Component
{
    public override void OnEnable() => Pointers.Admission = Admits;

    public override void OnDisable()
    {
        if (Pointers.Admission == Admits) Pointers.Admission = null;
    }

    static bool Admits(PointerEvent finger) =>
        Pointers.Held[0] == finger || !Pointers.Held.Any(static one => one.Over is not null);
}
