namespace Hollyrest;

/// What a popup tells the player, and what the player can answer.
public sealed class MessageData
{
    /// The name under which analytics know the message; empty for one that isn't counted.
    public string? AnalyticsId { get; set; }

    /// The address of a picture, or the name of an icon that the game brings along.
    public string? IconAddress { get; set; }
    public string? OfflineIconAddress { get; set; }

    public string? Title { get; set; }
    public string? Body { get; set; }
    public List<GenericButton.Data>? ButtonDatas { get; set; }
    public Action? OnClosed { get; set; }
    public bool ShowCloseButton { get; set; }

    /// The short form, in which most callers write a message: texts and actions by their names, and always one button.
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
