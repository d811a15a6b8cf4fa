using Stage;

namespace Benchmarks;

/// A frame with 5,000 components that have nothing to do, compared with 5,000 empty virtual calls.
public sealed class IdleComponents : IMeasure
{
    const int Count = 5000;

    public string Name => "components";
    public double Limit => 1.5;

    public double Ratio()
    {
        var idle = new Component[Count];
        for (int i = 0; i < Count; i++) idle[i] = new SceneObject("idle").Add<Idle>();
        return SideBySide.Ratio(static () => Loop.Step(), () =>
        {
            foreach (var component in idle) component.OnUpdate();
        });
    }

    sealed class Idle : Component
    {
        public override void OnUpdate() { }
    }
}
