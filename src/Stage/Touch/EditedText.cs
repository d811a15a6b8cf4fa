using System.Globalization;

namespace Stage;

/// Text editor without any looks: text, caret, selection and undo history. Positions are indexes into the string that never split a grapheme, which a reader
/// sees as one letter.
sealed class EditedText
{
    const int MaxUndoSteps = 100;

    readonly Stack<Version> redoStack = [];
    readonly List<Version> past = [];
    bool typing;

    readonly record struct Version(string Text, int Caret, int Anchor);

    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// Where the selection began; its other end is the caret.
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public bool HasSelection => Caret != Anchor;
    public string Selected => Text[Start..End];

    /// The most characters it takes; 0 is no limit.
    public int Limit { get; set; }

    /// Replaces the text from code, and clears the undo history. The caret keeps its place before the text that still follows it.
    public void Set(string text)
    {
        if (text == Text) return;
        redoStack.Clear();
        past.Clear();
        typing = false;
        string behind = Text[Caret..];
        Text = Limit > 0 && text.Length > Limit ? text[..LetterAtOrBefore(text, Limit)] : text;
        Caret = Anchor = Text.EndsWith(behind, StringComparison.Ordinal) ? Text.Length - behind.Length : LetterAtOrBefore(Text, Math.Min(Caret, Text.Length));
    }

    /// Writes over the selection. A text that is too long is cut.
    public void Insert(string text)
    {
        int room = Limit > 0 ? Limit - (Text.Length - (End - Start)) : int.MaxValue;
        if (text.Length > room) text = text[..LetterAtOrBefore(text, Math.Max(room, 0))];
        if (text.Length == 0) return;
        bool continues = typing && !HasSelection && text is not ([' ' or '\n', ..]);
        if (!continues) Remember();
        Replace(Start, End, text);
        typing = true;
    }

    public void DeleteBefore(bool word)
    {
        if (!HasSelection) Anchor = word ? WordBefore(Caret) : LetterBefore(Caret);
        Delete();
    }

    public void DeleteAfter(bool word)
    {
        if (!HasSelection) Anchor = word ? WordAfter(Caret) : LetterAfter(Caret);
        Delete();
    }

    public void Delete()
    {
        if (!HasSelection) return;
        Remember();
        Replace(Start, End, "");
    }

    public void MoveTo(int index, bool select = false)
    {
        typing = false;
        Caret = Math.Clamp(index, 0, Text.Length);
        if (!select) Anchor = Caret;
    }

    /// Moves the caret by a letter or a word. A letter step without selecting only leaves a selection, at the end in that direction.
    public void Step(int direction, bool word, bool select)
    {
        if (HasSelection && !select && !word) MoveTo(direction < 0 ? Start : End);
        else if (direction < 0) MoveTo(word ? WordBefore(Caret) : LetterBefore(Caret), select);
        else MoveTo(word ? WordAfter(Caret) : LetterAfter(Caret), select);
    }

    public void Select(int from, int to)
    {
        MoveTo(from);
        MoveTo(to, select: true);
    }

    public void SelectAll() => Select(0, Text.Length);

    /// The run of letters, of spaces or of signs that holds this place.
    public void SelectWord(int at)
    {
        if (Text.Length == 0) return;
        int kind = Kind(Math.Min(at, Text.Length - 1)), from = Math.Min(at, Text.Length - 1), to = from;
        while (from > 0 && Kind(from - 1) == kind) from--;
        while (to < Text.Length && Kind(to) == kind) to++;
        Select(from, to);
    }

    public bool Undo()
    {
        if (past.Count == 0) return false;
        redoStack.Push(new(Text, Caret, Anchor));
        Return(past[^1]);
        past.RemoveAt(past.Count - 1);
        return true;
    }

    public bool Redo()
    {
        if (!redoStack.TryPop(out var version)) return false;
        past.Add(new(Text, Caret, Anchor));
        Return(version);
        return true;
    }

    void Return(Version to)
    {
        (Text, Caret, Anchor) = to;
        typing = false;
    }

    void Remember()
    {
        redoStack.Clear();
        typing = false;
        past.Add(new(Text, Caret, Anchor));
        if (past.Count > MaxUndoSteps) past.RemoveAt(0);
    }

    void Replace(int from, int to, string with)
    {
        Text = string.Concat(Text.AsSpan(0, from), with, Text.AsSpan(to));
        Caret = Anchor = from + with.Length;
    }

    int LetterAfter(int index) => index >= Text.Length ? Text.Length : index + StringInfo.GetNextTextElementLength(Text.AsSpan(index));
    int LetterBefore(int index) => index <= 0 ? 0 : LetterAtOrBefore(Text, index - 1);

    /// The last place up to the index that splits no letter.
    static int LetterAtOrBefore(string text, int index)
    {
        // No letter spans two lines, so the search can start at the beginning of the line.
        int at = index > 0 ? text.LastIndexOf('\n', index - 1) + 1 : 0;
        while (at < text.Length && at + StringInfo.GetNextTextElementLength(text.AsSpan(at)) is var next && next <= index) at = next;
        return at;
    }

    int WordBefore(int index)
    {
        while (index > 0 && Kind(index - 1) != 2) index--;
        while (index > 0 && Kind(index - 1) == 2) index--;
        return index;
    }

    int WordAfter(int index)
    {
        while (index < Text.Length && Kind(index) == 2) index++;
        while (index < Text.Length && Kind(index) != 2) index++;
        return index;
    }

    /// 0 for spaces, 1 for signs, 2 for letters and what belongs to them.
    int Kind(int index) => char.GetUnicodeCategory(Text[index]) switch
    {
        _ when char.IsWhiteSpace(Text[index]) => 0,
        <= UnicodeCategory.OtherNumber or UnicodeCategory.ConnectorPunctuation or UnicodeCategory.Surrogate or UnicodeCategory.Format => 2,
        _ => 1
    };
}
