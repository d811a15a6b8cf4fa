using System.Collections;

namespace Hollyrest;

/// A small text over the whole game that says twice a second how things stand. The console shows and hides it, and pictures of the game do without.
public abstract class DebugCounter : Component
{
    const double Pause = 0.5;

    Label label = null!;

    /// What the console calls it.
    protected abstract string Title { get; }

    protected abstract string Describe();

    protected abstract void Place(Label label);

    public override void OnCreate()
    {
        label = Object.GetOrAdd<Label>();
        label.ReceivesPointer = false;
        Window.Photographing += MakeWay;
        DebugMenu.AddToggle("Console/Toggle " + Title, () => Object.ActiveSelf, on => Object.ActiveSelf = on);
    }

    public override void OnDestroy() => Window.Photographing -= MakeWay;

    void MakeWay(bool isPhotographing) => label.Enabled = !isPhotographing;

    public override void OnStart()
    {
        Object.LocalScale = System.Numerics.Vector3.One;
        Rectangle.Fill();
        Place(label);
    }

    public override void OnEnable() => Run(KeepShowing());

    IEnumerator KeepShowing()
    {
        while (true)
        {
            label.Text = Describe();
            yield return Wait.RealSeconds(Pause);
        }
    }
}
