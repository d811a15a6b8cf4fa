namespace Hollyrest;

/// Grid of the items that plants grow into. Items that the player has won come first.
public class NurtureItemsGroup : Layout
{
    public new sealed record Data(List<int> ItemIds, Container ParentContainer, int Index);

    readonly Grid container = null!;
    readonly NurtureItemButton itemLayout = null!;
    readonly List<NurtureItemButton> items = [];

    Data? data;

    public int HeightPadding { get; set; } = 24;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref this.data)) Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (data is null) return;
        Forget();
        data.ItemIds.FindAll(static id => id != 0).Split(NurtureUtils.IsItemUnlockWithNurture, out var won, out var others);
        foreach (int id in won.Concat(others))
        {
            var item = CreateUtils.AddChild(container, itemLayout);
            item.SetData(id);
            items.Add(item);
        }
        data.ParentContainer.ModifyRect(data.Index, data.ParentContainer.GetRect(data.Index) with { Height = container.PreferredHeight + HeightPadding });
    }

    void Forget()
    {
        foreach (var item in items) item.Object.DestroyNow();
        items.Clear();
    }
}
