namespace Hollyrest;

/// A plain text for developers.
public class DebugMessagePopup : MessageBox
{
    protected override MessageData? Read(object? data) =>
        data is string text ? new() { Title = "Debug", Body = text, ShowCloseButton = true } : base.Read(data);
}
