namespace Hollyrest;

/// Content of a message popup: texts, icon and buttons.
public sealed class MessageData
{
    /// Name of the message in analytics; empty for a message that isn't tracked.
    public string? AnalyticsId { get; set; }

    /// The address of a picture, or the name of an icon that the game brings along.
    public string? IconAddress { get; set; }
    public string? OfflineIconAddress { get; set; }

    public string? Title { get; set; }
    public string? Body { get; set; }
    public List<GenericButton.Data>? ButtonDatas { get; set; }
    public Action? OnClosed { get; set; }
    public bool ShowCloseButton { get; set; }

    /// Reads the dictionary form in which most callers write a message: texts and actions by name, and always one button.
    public static MessageData From(IReadOnlyDictionary<string, object> message)
    {
        return new()
        {
            IconAddress = Get("iconAddress", ""),
            Title = Get("title", ""),
            Body = Get("body", ""),
            ButtonDatas = [new() { Label = Get("button", Templates.Translate("Ok")), Action = Get<Action>("buttonAction", static () => { }) }],
            OnClosed = Get<Action?>("onCloseAction", null),
            ShowCloseButton = Get("showCloseButton", false),
        };

        T Get<T>(string key, T fallback) => message.GetValueOrDefault(key) is T value ? value : fallback;
    }
}
