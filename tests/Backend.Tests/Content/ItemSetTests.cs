using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;

public class ItemSetTests
{
    /// The game offers the rest of a set once one of its items is placed, which takes a garden with slots for most of them.
    [Fact]
    public void Some_garden_has_room_for_most_of_each_set()
    {
        foreach (var set in ItemSet.All)
        {
            var things = set.Things.Select(Items.Of).ToList();
            int most = Setting.All.Max(setting => things.Count(item => setting.Slots.Any(slot => Admission.CanPlace(item, slot, setting.Climate))));
            Assert.True(most > things.Count / 2, $"{set.Text}: {most} of {things.Count}");
            Assert.All(things, item => Assert.True(item is { IsKeepsake: false, Month: null } && !item.IsUnlockedByGrowing, item.Thing));
        }
    }
}
