using System.Globalization;

namespace Aldervane.Torvane;

/// Editor for a test. Steps through its commands, changes their timeouts, makes them optional or deletes them.
public sealed class TorvaneEditCommandPanel : OverlayPanel
{
    readonly Label commandLabel = null!;
    readonly TextField timeoutField = null!;
    readonly Toggle isRequiredToggle = null!;
    readonly Button nextCommandButton = null!, previousCommandButton = null!;

    int currentCommandIndex;

    public TorvaneTest? Test { get; private set; }

    public TorvaneCommand? CurrentCommand => Test?.Commands.ElementAtOrDefault(currentCommandIndex);

    public void Show(TorvaneTest test)
    {
        (Test, currentCommandIndex, IsVisible) = (test, 0, true);
        RefreshValues();
    }

    public void RefreshValues()
    {
        var command = CurrentCommand;
        previousCommandButton.Interactable = command is not null && currentCommandIndex > 0;
        nextCommandButton.Interactable = command is not null && currentCommandIndex < Test!.Commands.Count - 1;
        commandLabel.Text = command is null
            ? ""
            : $"Command {currentCommandIndex + 1} of {Test!.Commands.Count}: {command.CommandName} {command.TargetDisplayName}";
        timeoutField.Text = command?.Timeout.ToString("n1", CultureInfo.CurrentCulture) ?? "";
        isRequiredToggle.IsOn = command is { IsRequired: true };
    }

    public void NextCommand() => GoTo(currentCommandIndex + 1);
    public void PreviousCommand() => GoTo(currentCommandIndex - 1);

    public void DeleteCommand()
    {
        if (CurrentCommand is not null) Test!.RemoveCommand(currentCommandIndex);
        GoTo(currentCommandIndex);
    }

    void GoTo(int index)
    {
        if (Test is { Commands.Count: > 0 and var count }) currentCommandIndex = Math.Clamp(index, 0, count - 1);
        RefreshValues();
    }

    void OnTimeoutChanged(string text)
    {
        if (CurrentCommand is { } command && float.TryParse(text, CultureInfo.CurrentCulture, out float seconds) && float.IsFinite(seconds))
            command.Timeout = seconds;
    }

    void OnRequiredChanged(bool isRequired)
    {
        if (CurrentCommand is { } command) command.IsRequired = isRequired;
    }
}
