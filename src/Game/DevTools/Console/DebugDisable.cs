namespace Hollyrest;

/// Stands in a template, and lets the console take parts of it away for a while: one sees what they cost, or hide.
public class DebugDisable : Component
{
    string path = "";

    /// What the console calls it.
    public string ButtonLabel { get; set; } = "DebugToggle";

    public List<Component> ToggleBehaviors { get; set; } = [];
    public List<SceneObject> ToggleNodes { get; set; } = [];

    /// After so many seconds they come back by themselves; 0 leaves them away.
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
