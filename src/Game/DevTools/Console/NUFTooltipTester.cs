namespace Hollyrest;

/// Console command that shows the tutorial's tooltip, highlight and pulse at any target: `tooltip TARGET Some words; Button`. Without a target, it removes
/// them.
public static class NUFTooltipTester
{
    static readonly NUFTargetedContent[] contents = [new NUFTooltip(), new NUFHighlight(), new NUFPulse()];

    public static void AddCommand() => DebugMenu.AddCommand("tooltip", static text =>
    {
        string[] words = (text ?? "").Split(' ', 2);
        string[] texts = words[^1].Split(';', StringSplitOptions.TrimEntries);
        TestTooltip(words[0], texts[0], texts.ElementAtOrDefault(1) ?? "");
    });

    public static void TestTooltip(string atTarget, string bodyText, string buttonText = "")
    {
        foreach (var one in contents) one.Cleanup();
        if (atTarget.Length == 0) return;
        foreach (var one in contents)
        {
            one.LoadData(new() { ["target"] = atTarget, ["text"] = bodyText, ["button"] = buttonText, ["localized"] = true });
            one.ActivateContent();
        }
    }
}
