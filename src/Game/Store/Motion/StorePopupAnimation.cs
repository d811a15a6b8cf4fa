namespace Hollyrest;

/// Takes an entry of the store's list to another place, past one neighbour after the other.
public class StorePopupAnimation : Component
{
    public static void MoveStoreItemBellowIndex(Container container, int index, int targetItem)
    {
        for (int step = Math.Sign(targetItem - index); index != targetItem; index += step)
            container.SwapPositions(Math.Min(index, index + step), Math.Max(index, index + step));
    }

    /// The same before everybody's eyes.
    public static async Task MoveStoreItemBellowIndex(Container container, int index, int targetItem, float duration)
    {
        float each = duration / Math.Max(1, Math.Abs(targetItem - index));
        for (int step = Math.Sign(targetItem - index); index != targetItem; index += step)
            await container.TweenPositions(Math.Min(index, index + step), Math.Max(index, index + step), each);
    }
}
