namespace Hollyrest;

/// What a friend lends for this garden. Takes the item.
public class SubmissionPopupBorrowedItemLayout : Layout<ItemData>
{
    readonly ItemGroup itemGroup = null!;
    readonly UserProfileGroup lender = null!;
    readonly Label lenderLabel = null!;

    protected override void Take(ItemData item)
    {
        itemGroup.SetData(item);
        var friend = Engine.Get<DesignManager>()?.Friends?.GetLenders(item.Id).FirstOrDefault();
        lender.SetActive(friend is not null);
        if (friend is null) return;
        lender.SetData(friend);
        lenderLabel.Text = friend.Name.Split(' ')[0];
    }

    public override void Clear()
    {
        base.Clear();
        itemGroup.Clear();
        lender.Clear();
    }
}
