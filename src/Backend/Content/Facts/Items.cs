using Hollyrest.Backend.Gardens;

namespace Hollyrest.Backend.Content;

/// The catalogue of things for gardens, a line each. What players read about them stands in Words/Items.txt.
static partial class Items
{
    static readonly HashSet<string> models = [.. Models.All.SelectMany(static model => model.Variants.Select(look => look.Length > 0 ? $"{model.Name}, {look}" : model.Name))];

    /// None is offered before its model is there.
    public static IReadOnlyList<Item> All { get; } = [.. new[] { Growing, Made, Alive }.SelectMany(static some => some).Where(static item => models.Contains(item.Thing) && Words.Has(item.Thing))];
}
