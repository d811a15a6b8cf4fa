namespace Hollyrest;

/// A title in the nursery's list, as high as its texts.
public class MyNurseryHeader : Layout
{
    public new sealed record Data(string Title, Container ParentContainer, int Index, string Subtitle = "");

    readonly Label title = null!, subTitle = null!;
    readonly Column column = null!;

    Data? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        (title.Text, subTitle.Text) = (this.data.Title, this.data.Subtitle);
        subTitle.SetActive(this.data.Subtitle.Length > 0);
        var rect = this.data.ParentContainer.GetRect(this.data.Index);
        this.data.ParentContainer.ModifyRect(this.data.Index, rect with { Height = column.PreferredHeight });
    }
}
