using Hollyrest.Backend.Content;
using Verrow.Common.Infrastructure;

namespace Hollyrest.Backend.Challenges;

/// Validates the items of a garden that is submitted to a challenge.
static class Admission
{
    public static Error? Validate(Challenge challenge, IReadOnlyList<int> items)
    {
        var slots = challenge.Setting.Slots;
        if (items.Count != slots.Count) return VerrowErrors.Entry.InvalidItemCount;
        var placed = new Item?[items.Count];
        for (int i = 0; i < items.Count; i++)
            if (items[i] != 0 && ((placed[i] = Items.Find(items[i])) is not { } item || !CanPlace(item, slots[i], challenge.Setting.Climate)))
                return VerrowErrors.Entry.InvalidItem;
        if (slots.Where((slot, i) => placed[i] is null && (slot & Categories.Required) != 0).Any())
            return VerrowErrors.Entry.InvalidItems.WithMessage("Places are empty that a garden can't do without");
        return challenge.Rules.All(rule => placed.Count(item => item is not null && rule.IsMetBy(item)) >= rule.Count)
            ? null
            : VerrowErrors.Entry.InvalidItems.WithMessage("The garden doesn't keep the challenge's rules");
    }

    /// Whether the slot takes the item, and the item suits the garden's climate.
    public static bool CanPlace(Item item, Category slot, Climate climate) =>
        ((item.Category | item.Also) & slot) != 0 && (item.Climates == Climate.Any || (item.Climates & climate) != 0);
}
