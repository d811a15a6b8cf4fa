namespace Hollyrest;

/// A title in the nursery's list, as high as its texts.
public class MyNurseryHeader : Layout<MyNurseryHeader.Data>
{
    public new sealed record Data(string Title, Container ParentContainer, int Index, string Subtitle = "");

    readonly Label title = null!, subTitle = null!;
    readonly Column column = null!;

    protected override void Take(Data data)
    {
        (title.Text, subTitle.Text) = (data.Title, data.Subtitle);
        subTitle.SetActive(data.Subtitle.Length > 0);
        var rect = data.ParentContainer.GetRect(data.Index);
        data.ParentContainer.ModifyRect(data.Index, rect with { Height = column.PreferredHeight });
    }
}
