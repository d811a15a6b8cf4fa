using System.Numerics;

namespace Stage;

/// A text that the player writes. Its label, caret and selection are graphics that the template gives it.
[KeptInCopies]
public class TextField : Control, IPotentialDrag, IPointerDown, IDrag, IHasCursor
{
    const double BlinkSeconds = 0.5;
    const char Hidden = '•';

    readonly EditedText edited = new();
    Vector2? restingPlace;
    Alignment? defaultAlign;
    double blinkFrom;

    public static TextField? Focused { get; private set; }

    /// Shows the text. It moves within its parent so that the caret stays in sight.
    public Label? Label { get; set; }

    public Label? Placeholder { get; set; }

    public Rectangle? Caret { get; set; }

    public Highlight? Selection { get; set; }

    /// Alignment of the caret while the field is empty, or null for that of the text.
    public Alignment? AlignWhileEmpty { get; set; }

    public TextKind Kind { get; set; }

    /// Escape leaves the field and still reaches the rest of the game, so that one press also closes the popup around the field.
    public bool PassesEscape { get; set; }

    /// The most characters; 0 is no limit.
    public int Limit { get => edited.Limit; set => edited.Limit = value; }

    /// Called on every change, by the player or by code.
    public Action<string>? Changed { get; set; }

    /// Enter was pressed. In a text of several lines it makes a new one instead.
    public Action<string>? Submitted { get; set; }

    /// Called with true when the field gets the focus, and with false when it loses it.
    public Action<bool>? FocusChanged { get; set; }

    public bool IsFocused => Focused == this;
    public CursorShape Look => CanReact ? CursorShape.Text : CursorShape.Arrow;

    public string Text
    {
        get => edited.Text;
        set => Edit(text => text.Set(value ?? ""));
    }

    public override void OnEnable() => Show();
    public override void OnStart() => Show();
    public override void OnDisable() => Leave();

    public void Focus()
    {
        if (IsFocused || !CanReact) return;
        Focused?.Leave();
        Focused = this;
        Pointers.Pressing += LeaveOnOutsidePress;
        edited.MoveTo(edited.Text.Length);
        Show();
        FocusChanged?.Invoke(true);
    }

    public void SelectAll()
    {
        edited.SelectAll();
        Show();
    }

    public void Leave()
    {
        if (!IsFocused) return;
        Focused = null;
        Pointers.Pressing -= LeaveOnOutsidePress;
        edited.MoveTo(edited.Caret);
        Show();
        FocusChanged?.Invoke(false);
    }

    /// Writes as if the player had typed it, over the selection.
    public void Type(string text) => Edit(edited => edited.Insert(Kind.Clean(text, edited.Text[..edited.Start])));

    // ---- pointer ----

    public void OnInitializePotentialDrag(PointerEvent e) => e.IsDragImmediate = true;

    public void OnPointerDown(PointerEvent e)
    {
        Focus();
        if (!IsFocused) return;
        int at = IndexAt(e.Position);
        if (e.Clicks == 1) edited.MoveTo(at, select: Keyboard.Shift);
        else if (e.Clicks == 2 && Kind != TextKind.Password) edited.SelectWord(at);
        else edited.SelectAll();
        Show();
    }

    public void OnDrag(PointerEvent e)
    {
        if (!IsFocused || e.Clicks > 1) return;
        edited.MoveTo(IndexAt(e.Position), select: true);
        Show();
    }

    void LeaveOnOutsidePress(PointerEvent e)
    {
        if (!Object.Holds(e.Over)) Leave();
    }

    // ---- keys ----

    /// Handles a key, and returns whether the field uses it. Keys that type letters count as used.
    internal bool Take(Key key)
    {
        // Copying without a selection is left to the game, which may have something to copy around the field.
        if (key == Key.C && Keyboard.Command && !Keyboard.Shift && !edited.HasSelection) return false;
        if (Keyboard.Command && TakeShortcut(key)) return true;
        bool byWord = Keyboard.IsWordModifierDown && Kind != TextKind.Password, select = Keyboard.Shift;
        switch (key)
        {
            case Key.Escape: Leave(); return !PassesEscape;
            case Key.Enter or Key.KeypadEnter when Kind == TextKind.Lines: Type("\n"); return true;
            case Key.Enter or Key.KeypadEnter: Submit(); return true;
            case Key.Backspace: Edit(text => text.DeleteBefore(byWord)); return true;
            case Key.Delete: Edit(text => text.DeleteAfter(byWord)); return true;
            case Key.Left: edited.Step(-1, byWord, select); break;
            case Key.Right: edited.Step(1, byWord, select); break;
            case Key.Up: edited.MoveTo(GetIndexInAdjacentLine(-1), select); break;
            case Key.Down: edited.MoveTo(GetIndexInAdjacentLine(1), select); break;
            case Key.Home: edited.MoveTo(GetLineEdgeIndex(-1), select); break;
            case Key.End: edited.MoveTo(GetLineEdgeIndex(1), select); break;
            default: return key is > Key.None and < Key.Escape;
        }
        Show();
        return true;
    }

    bool TakeShortcut(Key key)
    {
        bool copies = edited.HasSelection && Kind != TextKind.Password;
        switch (key)
        {
            case Key.A: edited.SelectAll(); Show(); return true;
            case Key.C: if (copies) Clipboard.Text = edited.Selected; return true;
            case Key.X when copies: Clipboard.Text = edited.Selected; Edit(text => text.Delete()); return true;
            case Key.V: Type(Clipboard.Text); return true;
            case Key.Z when Keyboard.Shift: Edit(text => text.Redo()); return true;
            case Key.Z: Edit(text => text.Undo()); return true;
            case Key.Y: Edit(text => text.Redo()); return true;
            default: return false;
        }
    }

    void Submit()
    {
        Submitted?.Invoke(Text);
        Leave();
    }

    void Edit(Action<EditedText> change)
    {
        string before = edited.Text;
        change(edited);
        Show();
        if (edited.Text != before) Changed?.Invoke(edited.Text);
    }

    // ---- looks ----

    public override void OnUpdate()
    {
        if (IsFocused && Caret is not null)
            Caret.Object.ActiveSelf = (Loop.UnscaledNow - blinkFrom) % (2 * BlinkSeconds) < BlinkSeconds;
    }

    void Show()
    {
        if (Label is null || !IsActiveAndEnabled) return;
        (Label.Rich, Label.Wrap) = (false, Kind == TextKind.Lines);
        defaultAlign ??= Label.Align;
        Label.Align = edited.Text.Length == 0 && AlignWhileEmpty is { } empty ? empty : defaultAlign.Value;
        Label.Text = Kind == TextKind.Password ? new string(Hidden, edited.Text.Length) : edited.Text;
        if (Placeholder is not null) Placeholder.Object.ActiveSelf = edited.Text.Length == 0;
        ScrollToCaret();
        ShowCaret();
        ShowSelection();
    }

    void ShowCaret()
    {
        if (Caret is null) return;
        blinkFrom = Loop.UnscaledNow;
        Caret.Object.ActiveSelf = IsFocused;
        var place = Label!.CaretAt(edited.Caret);
        Caret.Height = place.Height;
        Caret.LocalPosition = Caret.Object.Parent!.Rectangle!.ToLocal(ToWorld(place.Center)) + (Caret.Pivot - new Vector2(0.5f)) * Caret.Size;
    }

    void ShowSelection()
    {
        if (Selection is null) return;
        Selection.Object.ActiveSelf = IsFocused && edited.HasSelection;
        if (Selection.Object.ActiveSelf) Selection.Show(Label!.Cover(edited.Start, edited.End).Select(ToSelectionSpace));
    }

    Rect ToSelectionSpace(Rect inLabel)
    {
        var onto = Selection!.Rectangle;
        Vector2 low = onto.ToLocal(ToWorld(inLabel.Position)), high = onto.ToLocal(ToWorld(inLabel.Position + inLabel.Size));
        return new(low, high - low);
    }

    /// Moves the label within its parent: a long text shows the part that is being written, a short one rests.
    void ScrollToCaret()
    {
        var place = Label!.Rectangle;
        var rest = restingPlace ??= place.AnchoredPosition;
        if (place.Object.Parent?.Rectangle is not { } frame) return;
        if (!IsFocused || (Label.PreferredWidth <= frame.Width && Label.PreferredHeight <= frame.Height)) place.AnchoredPosition = rest;
        if (!IsFocused) return;

        var (min, max) = (frame.Area.Position, frame.Area.Position + frame.Area.Size);
        var caret = Label.CaretAt(edited.Caret);
        var (before, behind) = (min - InFrame(caret.Position), max - InFrame(new(caret.XMax, caret.YMax)));
        place.AnchoredPosition += Vector2.Max(before, Vector2.Zero) + Vector2.Min(behind, Vector2.Zero);
        float spare = max.X - InFrame(Label.CaretAt(edited.Text.Length).Position).X, moved = rest.X - place.AnchoredPosition.X;
        if (spare > 0 && moved > 0) place.AnchoredPosition += new Vector2(MathF.Min(spare, moved), 0);

        Vector2 InFrame(Vector2 point) => frame.ToLocal(ToWorld(point));
    }

    Vector2 ToWorld(Vector2 inLabel) => Vector2.Transform(inLabel, Label!.Object.ToWorld);

    int IndexAt(Vector2 screen) => Label is null ? edited.Text.Length : Label.IndexAt(Label.Rectangle.ToLocal(screen));

    /// The position one line above or below the caret, or the text's beginning or end if there is no such line.
    int GetIndexInAdjacentLine(int down)
    {
        if (Label is null) return edited.Caret;
        int line = Label.LineOf(edited.Caret) + down;
        if (line < 0) return 0;
        if (line >= Label.LineCount) return edited.Text.Length;
        return Label.IndexAt(Label.CaretAt(edited.Caret).Center with { Y = Label.CaretAt(Label.Line(line).Start).Center.Y });
    }

    int GetLineEdgeIndex(int side) => Label is not null
        ? Label.IndexAt(Label.CaretAt(edited.Caret).Center with { X = side * float.MaxValue })
        : side < 0 ? 0 : edited.Text.Length;
}
