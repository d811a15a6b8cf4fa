namespace Hollyrest.Framework.Ui;

/// One entry of a stack of screens or popups.
public sealed class ScreenData(string path = "", object? data = null, Action<SceneObject?>? onOpen = null, Sequence? sequence = null)
{
    /// The template's name.
    public string Path { get; } = path;

    public object? Data { get; } = data;
    public Action<SceneObject?>? OnOpen { get; } = onOpen;

    /// The transition that the caller gave.
    public Sequence? Sequence { get; } = sequence;

    public SceneObject? Instance { get; set; }
    public Panel? Panel => Instance.OrNull()?.Get<Panel>();

    /// What the panel saved when it was hidden.
    public object? InstanceData { get; set; } = new();

    public override string ToString() => Path;
}
