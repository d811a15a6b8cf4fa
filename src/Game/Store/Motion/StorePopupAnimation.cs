namespace Hollyrest;

/// Moves entries of the store's list to another index.
public class StorePopupAnimation : Component
{
    /// Moves an entry at once. The entries that it passes close the gap, also where two share a row.
    public static void MoveStoreItemBellowIndex(Container container, int index, int targetItem)
    {
        if (index == targetItem) return;
        int step = Math.Sign(targetItem - index);
        Rect moving = container.GetRect(index), target = container.GetRect(targetItem), next = container.GetRect(index + step);
        float room = step > 0 ? next.Y - moving.Y : next.YMax - moving.YMax;
        for (; index != targetItem; index += step)
        {
            var passed = container.GetRect(index + step);
            container.ModifyRect(index + step, new(passed.X, passed.Y - room, passed.Width, passed.Height), updateOtherRects: false);
            container.SwapRects(index, index + step);
        }
        float end = step > 0 ? target.YMax - moving.Height : target.Y;
        container.ModifyRect(targetItem, new(moving.X, end, moving.Width, moving.Height), updateOtherRects: false);
    }

    /// Moves an entry with an animation, swapping it with one neighbour after the other. The duration is the total in seconds.
    public static async Task MoveStoreItemBellowIndex(Container container, int index, int targetItem, float duration)
    {
        float each = duration / Math.Max(1, Math.Abs(targetItem - index));
        for (int step = Math.Sign(targetItem - index); index != targetItem; index += step)
            await container.TweenPositions(Math.Min(index, index + step), Math.Max(index, index + step), each);
    }
}
