namespace Hollyrest;

/// One entry of a stack of screens or popups.
public sealed class ScreenData(string path = "", object? data = null, Action<SceneObject?>? onOpen = null, Sequence? sequence = null)
{
    /// The template's name.
    public string Path { get; } = path;

    public object? Data { get; } = data;
    public Action<SceneObject?>? OnOpen { get; } = onOpen;

    /// For one that waits for its turn, and may have come to nothing by then.
    public Func<bool>? IsStillDue { get; init; }

    /// For whoever has led to a screen, and goes on once the player has left it by going back.
    public Action? OnBack { get; init; }

    /// The transition that the caller gave.
    public Sequence? Sequence { get; } = sequence;

    public SceneObject? Instance
    {
        get;
        set
        {
            field = value;
            isFilled = false;
        }
    }

    /// The instance has its data.
    bool isFilled;

    public Panel? Panel => Instance.OrNull()?.Get<Panel>();

    /// What lay below when it was set aside: it comes back once nothing else is open.
    public IReadOnlyCollection<ScreenData> Below { get; set; } = [];

    /// What the panel saved when it was hidden.
    public object? InstanceData { get; set; } = new();

    /// What lay over it has gone. The player hadn't left it: it is as it was, and nobody is told of it.
    public void Uncover()
    {
        if (!isFilled)
        {
            Show();
            return;
        }
        Instance.SafeSetActive(true);
        Tell(static panel => panel.Refresh());
    }

    /// Shows the instance with its data and with what it had saved. Enabled first, whether it is new or used again: what Refresh begins stays.
    public void Show()
    {
        Instance.SafeSetActive(true);
        isFilled = true;
        Tell(panel => panel.SetData(Data));
        Tell(panel => panel.Restore(InstanceData));
        Tell(static panel => panel.Refresh());
        // Screens that tell of each refresh have done so by now.
        Attempt(() =>
        {
            if (Instance.OrNull()?.Get<UIAnalytics>() is { IsTold: false } told) told.Tell();
        });
    }

    public void Tell(Action<Panel> what)
    {
        if (Panel is { } panel) Attempt(() => what(panel));
    }

    public void AnnounceOpen() => Attempt(() => OnOpen?.Invoke(Instance));
    public void AnnounceBack() => Attempt(() => OnBack?.Invoke());

    /// Whatever a panel or its caller throws, the stacks stay whole: the player must be able to leave.
    void Attempt(Action action)
    {
        try { action(); }
        catch (Exception exception) { Output.Exception(exception, $"{Path}: {exception.Message}"); }
    }

    public override string ToString() => Path;
}
