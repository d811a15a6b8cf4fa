using System.Text;

namespace Hollyrest;

// The log as the console shows it.
public partial class DebugMenu
{
    const int MaxOutputLength = 20000, RemovedOutputLength = 10000;

    static readonly StringBuilder output = new();
    static bool isOutputNew;

    public static string Text => output.ToString();

    static void HandleLog(OutputKind kind, string message, Exception? exception)
    {
        if (!MainThread.IsCurrent) MainThread.Post(() => Append(kind, message, exception));
        else Append(kind, message, exception);
    }

    static void Append(OutputKind kind, string message, Exception? exception)
    {
        if (kind == OutputKind.Warning || Loop.IsQuitting) return;
        if (kind == OutputKind.Error) output.Append($"<color=\"red\">{(exception is null ? "Error" : "Exception")}<color=\"white\">\n");
        output.Append(message).Append('\n');
        if (exception is not null && !message.Contains(exception.Message)) output.Append(exception.Message).Append('\n');
        if (exception?.StackTrace is { } trace) output.Append(trace).Append('\n');
        if (output.Length > MaxOutputLength) output.Remove(0, RemovedOutputLength);
        isOutputNew = true;
    }

    static void ClearOutput()
    {
        output.Clear();
        isOutputNew = true;
    }

    static void CopyOutput() => Clipboard.Text = Text;

    /// Follows the end of the log, unless someone has scrolled up to read.
    void UpdateOutput()
    {
        isOutputNew = false;
        var (text, view) = (outputLabel.Rectangle, outputScrollRect.Viewport);
        bool follows = text.Height <= view.Height || outputScrollRect.NormalizedPosition.Y <= 0.001f;
        outputLabel.Text = Text.TrimEnd();
        text.Height = outputLabel.PreferredHeight;
        if (follows) ScrollToEnd();
    }

    void ScrollToEnd() => outputScrollRect.NormalizedPosition = default;
}
