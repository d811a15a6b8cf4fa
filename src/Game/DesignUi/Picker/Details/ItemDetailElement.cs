namespace Hollyrest;

/// One fact about an item.
public class ItemDetailElement : Layout
{
    const string Unknown = "-";

    readonly Label label = null!;

    /// Hides the tile if the content has no value for the property.
    public void ShowIfKnown() => this.SetActive(label.Text is not ("" or Unknown));
}
