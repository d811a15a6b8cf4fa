namespace Hollyrest;

/// Row with the item that a friend lends for this garden. Takes the item and the friend.
public class SubmissionPopupBorrowedItemLayout : Layout<(ItemData Item, ProfileData? Friend)>
{
    readonly ItemGroup itemGroup = null!;
    readonly UserProfileGroup lender = null!;
    readonly Label lenderLabel = null!;

    protected override void Take((ItemData Item, ProfileData? Friend) lent)
    {
        itemGroup.SetData(lent.Item);
        lender.SetActive(lent.Friend is not null);
        if (lent.Friend is not { } friend) return;
        lender.SetData(friend);
        lenderLabel.Text = friend.Name;
    }

    public override void Clear()
    {
        base.Clear();
        itemGroup.Clear();
        lender.Clear();
    }
}
