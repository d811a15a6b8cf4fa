using System.Collections;

namespace Hollyrest;

/// Base class of the developers' overlays: a text above the game that is updated twice a second. The console toggles it, and screenshots leave it out.
public abstract class DebugOverlay : Component
{
    const double Pause = 0.5;

    Label label = null!;

    protected abstract string Title { get; }

    protected abstract string Describe();

    protected abstract void Place(Label label);

    public override void OnCreate()
    {
        label = Object.GetOrAdd<Label>();
        label.ReceivesPointer = false;
        Window.Photographing += HideDuringScreenshot;
        DebugMenu.AddToggle("Console/Toggle " + Title, () => Object.ActiveSelf, on => Object.ActiveSelf = on);
    }

    public override void OnDestroy() => Window.Photographing -= HideDuringScreenshot;

    void HideDuringScreenshot(bool isPhotographing) => label.Enabled = !isPhotographing;

    public override void OnStart()
    {
        Object.LocalScale = System.Numerics.Vector3.One;
        Rectangle.Fill();
        Place(label);
    }

    public override void OnEnable() => Run(UpdateTextPeriodically());

    IEnumerator UpdateTextPeriodically()
    {
        while (true)
        {
            label.Text = Describe();
            yield return Wait.RealSeconds(Pause);
        }
    }
}
