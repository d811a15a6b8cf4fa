using Hollyrest.Backend.Challenges;
using Hollyrest.Backend.Content;

namespace Hollyrest.Backend.Neighbours;

/// Designs a neighbour's garden for a challenge, with the same result each time. Careful neighbours choose colours that match and fill every slot; others
/// choose more at random.
sealed class Designer
{
    /// Range in which a neighbour's care varies between gardens.
    const float CareVariation = 0.3f;

    readonly Challenge challenge;
    readonly Neighbour neighbour;
    readonly Random random;
    readonly float care;
    readonly Hue colours;
    readonly Item?[] placed;

    Designer(Neighbour neighbour, Challenge challenge)
    {
        (this.neighbour, this.challenge) = (neighbour, challenge);
        random = neighbour.CreateRandomFor(challenge);
        care = Math.Clamp(neighbour.Care + CareVariation * (random.NextSingle() - 0.6f), 0, 1);
        colours = ChooseColours();
        placed = new Item?[challenge.Setting.Slots.Count];
    }

    public static int[] Design(Neighbour neighbour, Challenge challenge)
    {
        var designer = new Designer(neighbour, challenge);
        designer.Fill();
        return [.. designer.placed.Select(static item => item?.Id ?? 0)];
    }

    /// Returns the neighbour's favourite colours, or others if the challenge requires them.
    Hue ChooseColours()
    {
        var asked = challenge.Rules.SelectMany(static rule => rule.RequiredProperties).OfType<Hue>().Aggregate(default(Hue), static (all, one) => all | one);
        Hue[] fitting = [.. Palette.All.Where(palette => (palette & asked) == asked)];
        return fitting.Length == 0 || (neighbour.Colours & asked) == asked ? neighbour.Colours : fitting[random.Next(fitting.Length)];
    }

    void Fill()
    {
        var places = challenge.Setting.Scene.Places;
        for (int slot = 0; slot < placed.Length; slot++)
        {
            bool hasGround = places[slot].On is not { } below || placed[IndexOf(below)] is not null;
            if (hasGround && !IsForgotten(slot)) placed[slot] = Choose(slot);
        }
        // Even careless neighbours try to meet the rules of the challenge.
        foreach (var rule in challenge.Rules) Keep(rule);

        int IndexOf(string name) => places.TakeWhile(place => place.Name != name).Count();
    }

    bool IsForgotten(int slot) => (challenge.Setting.Slots[slot] & Categories.Required) == 0 && random.NextSingle() > 0.35f + 1.1f * care;

    IEnumerable<Item> FindFittingItems(int slot) => Items.All.Where(item =>
        !item.IsKeepsake && item.Level <= neighbour.Level && Admission.CanPlace(item, challenge.Setting.Slots[slot], challenge.Setting.Climate));

    Item? Choose(int slot) => FindFittingItems(slot).MaxBy(item => care * Appeal(item) + 2.2f * random.NextSingle());

    float Appeal(Item item) =>
        (item.IsColourful() ? 2 - 2 * item.CountClashes(colours) : 0.4f)
        + ((item.Styles & neighbour.Taste) != 0 ? 0.8f : 0)
        + (placed.Any(other => other?.Family == item.Family) ? -0.8f : 0.8f)
        + (placed.Contains(item) ? -2 : 0)
        + challenge.Rules.Count(rule => rule.IsMetBy(item));

    void Keep(Rule rule)
    {
        for (int slot = 0; slot < placed.Length && placed.Count(IsMet) < rule.Count; slot++)
            if (!IsMet(placed[slot]) && challenge.Setting.Scene.Places[slot].On is null && FindFittingItems(slot).Where(IsMet).MaxBy(Appeal) is { } better)
                placed[slot] = better;

        bool IsMet(Item? item) => item is not null && rule.IsMetBy(item);
    }
}
