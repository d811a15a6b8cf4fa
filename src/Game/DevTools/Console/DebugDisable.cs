namespace Hollyrest;

/// Adds a console button that hides parts of a template, to see what they cost or what is behind them.
public class DebugDisable : Component
{
    string path = "";

    public string ButtonLabel { get; set; } = "DebugToggle";

    public List<Component> ToggleBehaviors { get; set; } = [];
    public List<SceneObject> ToggleNodes { get; set; } = [];

    /// Seconds until the hidden parts show again by themselves; 0 for never.
    public float ReenableAfterTime { get; set; }

    public bool CurrentState { get; private set; } = true;

    public override void OnStart() => DebugMenu.AddButton(path = "Debug Toggles/" + ButtonLabel, ToggleOnOff);

    public override void OnDestroy()
    {
        if (path.Length > 0) DebugMenu.Remove(path);
    }

    public void ToggleOnOff() => Toggle(!CurrentState);

    public void Toggle(bool toggle)
    {
        CurrentState = toggle;
        foreach (var one in ToggleBehaviors) one.Enabled = toggle;
        foreach (var one in ToggleNodes) one.ActiveSelf = toggle;
        if (!toggle && ReenableAfterTime > 0) DelayForReenable();
    }

    async void DelayForReenable()
    {
        await Wait.Seconds(ReenableAfterTime);
        if (this.Exists()) Toggle(true);
    }
}
