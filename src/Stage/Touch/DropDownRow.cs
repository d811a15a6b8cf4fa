namespace Stage;

/// One option in the open list of a drop-down.
[KeptInCopies]
public class DropDownRow : Button
{
    public Label? Label { get; set; }

    /// Shown on the chosen option.
    public SceneObject? Mark { get; set; }

    internal void Show(string text, bool chosen)
    {
        if (Label is not null) Label.Text = text;
        if (Mark is not null) Mark.ActiveSelf = chosen;
    }
}
