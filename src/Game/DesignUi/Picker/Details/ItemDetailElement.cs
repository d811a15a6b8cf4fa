namespace Hollyrest;

/// One fact about an item.
public class ItemDetailElement : Layout
{
    const string Unknown = "-";

    readonly Label label = null!;

    /// Content doesn't know everything about everything.
    public void ShowIfKnown() => this.SetActive(label.Text is not ("" or Unknown));
}
