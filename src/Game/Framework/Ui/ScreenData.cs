namespace Hollyrest;

/// One entry of a stack of screens or popups.
public sealed class ScreenData(string path = "", object? data = null, Action<SceneObject?>? onOpen = null, Sequence? sequence = null)
{
    /// The template's name.
    public string Path { get; } = path;

    public object? Data { get; } = data;
    public Action<SceneObject?>? OnOpen { get; } = onOpen;

    /// For a queued popup: whether it should still open when its turn comes.
    public Func<bool>? IsStillDue { get; init; }

    /// Called when the player leaves this screen by going back, so that the caller that opened it can continue.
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

    bool isFilled;

    public Panel? Panel => Instance.OrNull()?.Get<Panel>();

    /// Popups that were open below this one when it was set aside. It comes back once no others are open.
    public IReadOnlyCollection<ScreenData> Below { get; set; } = [];

    /// What the panel saved when it was hidden.
    public object? InstanceData { get; set; } = new();

    /// Shows the screen again after the overlay above it has closed. The player never left it, so its data stays and analytics count no second view.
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

    /// Shows the instance with its data. Order: the instance is activated first, so that OnEnable can't undo what Refresh starts.
    public void Show()
    {
        Instance.SafeSetActive(true);
        isFilled = true;
        Tell(panel => panel.SetData(Data));
        Tell(panel => panel.Restore(InstanceData));
        Tell(static panel => panel.Refresh());
        // Analytics: reports the view, unless the screen's Refresh has done so in this frame.
        Attempt(() =>
        {
            if (Instance.OrNull()?.Get<UIAnalytics>() is { IsSentThisFrame: false } told) told.Send();
        });
    }

    public void Tell(Action<Panel> what)
    {
        if (Panel is { } panel) Attempt(() => what(panel));
    }

    public void InvokeOnOpen() => Attempt(() => OnOpen?.Invoke(Instance));
    public void InvokeOnBack() => Attempt(() => OnBack?.Invoke());

    /// Exceptions of a panel or its caller are only logged: the stack has to stay consistent, so that the player can leave the screen.
    void Attempt(Action action)
    {
        try { action(); }
        catch (Exception exception) { Output.Exception(exception, $"{Path}: {exception.Message}"); }
    }

    public override string ToString() => Path;
}
