namespace Hollyrest;

/// What the tutorial says while a garden is designed. It speaks from the sheets below the garden, and so covers nothing of it.
public class LessonLayout : Layout
{
    readonly Label title = null!, text = null!;
    readonly List<string> said = [];

    public bool IsSpeaking => said.Count > 0;

    /// What stands in its place meanwhile goes or comes back.
    public Action? OnChanged { get; set; }

    public static bool IsLesson(string hint) =>
        hint.StartsWith(NUFHint.Mark, StringComparison.Ordinal) || hint.StartsWith(NUFHint.EndMark, StringComparison.Ordinal);

    public override void OnCreate()
    {
        this.Listen(DesignEvent.OnShowHint, SetData);
        this.Listen(EngineEvent.OnScreenChanged, Clear);
        Show();
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not string hint || !IsLesson(hint)) return;
        if (hint.StartsWith(NUFHint.Mark, StringComparison.Ordinal)) said.Add(hint[NUFHint.Mark.Length..]);
        else said.Remove(hint[NUFHint.EndMark.Length..]);
        Show();
    }

    void Show()
    {
        Object.ActiveSelf = IsSpeaking;
        Refresh();
        OnChanged?.Invoke();
    }

    /// The first line is large. The second may say how many places are still empty.
    public override void Refresh()
    {
        base.Refresh();
        string[] lines = IsSpeaking ? Loc.Get(said[^1]).Split('\n', 2) : [""];
        (title.Text, text.Text) = (lines[0], lines.ElementAtOrDefault(1)?.Replace("{places}", GlobalData.DesignData?.DescribeEmptyPlaces()) ?? "");
        text.SetActive(text.Text.Length > 0);
    }

    public override void Clear()
    {
        base.Clear();
        said.Clear();
        Show();
    }
}
