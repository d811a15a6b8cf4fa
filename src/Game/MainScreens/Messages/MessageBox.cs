namespace Hollyrest;

/// Base of the message popups: a title, a text, and a row of buttons that all close the popup.
public abstract class MessageBox : Panel
{
    readonly Label titleLabel = null!, bodyLabel = null!;
    readonly Control closeButton = null!;
    readonly List<GenericButton> buttons = [];

    MessageData? message;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (Read(data) is { } read) Set(read);
        else Log.LogError($"Invalid Type: got {data?.GetType().Name}", Log.Channel.Release);
    }

    protected virtual MessageData? Read(object? data) => data switch
    {
        IReadOnlyDictionary<string, object> texts => MessageData.From(texts),
        MessageData whole => whole,
        _ => null,
    };

    protected virtual void Set(MessageData message)
    {
        this.message = message;
        AnalyticsUtils.GetUIAnalyticsData(Object)?.SetScreen(string.IsNullOrEmpty(message.AnalyticsId) ? null : message.AnalyticsId);
        Show(titleLabel, message.Title);
        Show(bodyLabel, message.Body);
        for (int i = 0; i < buttons.Count; i++) SetButton(buttons[i], message.ButtonDatas.Get(i));
        closeButton.SetActive(message.ShowCloseButton);
        closeButton.Interactable = message.ShowCloseButton;
    }

    static void Show(Label label, string? text)
    {
        label.Text = text ?? "";
        label.SetActive(!string.IsNullOrEmpty(text));
    }

    void SetButton(GenericButton button, GenericButton.Data? data)
    {
        button.SetActive(data is not null);
        if (data is not null) button.SetData(new GenericButton.Data { Label = data.Label, Color = data.Color, ReSize = data.ReSize, Action = () => Answer(data.Action) });
    }

    /// Closes the popup before the action runs: otherwise, a popup that the action opens would be closed instead.
    protected virtual void Answer(Action action)
    {
        OnClosePressed();
        action();
    }

    public override void Clear()
    {
        base.Clear();
        var closed = message?.OnClosed;
        message = null;
        closed?.Invoke();
    }
}
