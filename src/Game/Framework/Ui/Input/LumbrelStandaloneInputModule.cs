namespace Hollyrest;

/// Multi-touch filter: several fingers may move a garden, but once one of them is on the UI, only the first finger counts.
public class LumbrelStandaloneInputModule : Component
{
    public override void OnEnable() => Pointers.Admission = IsAdmitted;

    public override void OnDisable()
    {
        if (Pointers.Admission == IsAdmitted) Pointers.Admission = null;
    }

    static bool IsAdmitted(PointerEvent finger) =>
        Pointers.Held[0] == finger || !Pointers.Held.Any(static one => one.Over is not null);
}
