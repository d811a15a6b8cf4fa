namespace Stage;

/// Shows the chosen one of several options; a press opens the list of all.
[KeptInCopies]
public class DropDown : Button
{
    readonly List<DropDownRow> rows = [];
    Lifted? lifted;
    int chosenIndex;
    double openedAt;

    internal static DropDown? Opened { get; private set; }

    /// Shows the chosen option.
    public Label? Caption { get; set { field = value; Refresh(); } }

    /// Shown while open, above everything else; holds the rows.
    public SceneObject? List { get; set { field = value; value?.ActiveSelf = IsOpen; } }

    /// The pattern for the rows. It stays hidden, and its copies are added beside it.
    public DropDownRow? Row { get; set { field = value; value?.Object.ActiveSelf = false; } }

    public IReadOnlyList<string> Options { get; set { field = value; Refresh(); } } = [];

    /// Called on every change, by the player or by code.
    public Action<int>? Changed { get; set; }

    public bool IsOpen => Opened == this;

    /// Index of the chosen option.
    public int ChosenIndex
    {
        get => chosenIndex;
        set
        {
            if (chosenIndex == value) return;
            chosenIndex = value;
            Refresh();
            Changed?.Invoke(value);
        }
    }

    public override void OnEnable() => Refresh();

    public override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    public override void OnLateUpdate() => lifted?.Follow();

    public override void Press()
    {
        if (!IsOpen) Open();
        else if (!Pointers.IsSecondTap(openedAt)) Close();
        base.Press();
    }

    public void Open()
    {
        if (IsOpen || List is null || Row is null) return;
        Opened?.Close();
        (Opened, openedAt) = (this, Loop.UnscaledNow);
        Pointers.Pressing += CloseOnOutsidePress;
        List.ActiveSelf = true;
        lifted = new(List);
        for (int i = 0; i < Options.Count; i++) rows.Add(MakeRow(i));
        OnOpened();
    }

    public void Close()
    {
        if (!IsOpen) return;
        OnClosing();
        Opened = null;
        Pointers.Pressing -= CloseOnOutsidePress;
        foreach (var row in rows) row.Object.Destroy();
        rows.Clear();
        List!.ActiveSelf = false;
        lifted?.Return();
        lifted = null;
    }

    void Refresh()
    {
        if (Caption is not null) Caption.Text = Options.ElementAtOrDefault(chosenIndex) ?? "";
    }

    protected virtual void OnOpened() { }

    protected virtual void OnClosing() { }

    DropDownRow MakeRow(int index)
    {
        var row = Row!.Object.Copy(Row.Object.Parent).Get<DropDownRow>()!;
        row.Show(Options[index], index == chosenIndex);
        row.Pressed = () =>
        {
            Close();
            ChosenIndex = index;
        };
        row.Object.ActiveSelf = true;
        return row;
    }

    /// Closes the list on a press outside, and uses that press up, so that nothing under it reacts.
    void CloseOnOutsidePress(PointerEvent e)
    {
        if (Object.Holds(e.Over) || List!.Holds(e.Over)) return;
        Close();
        e.IsUsed = true;
    }
}
