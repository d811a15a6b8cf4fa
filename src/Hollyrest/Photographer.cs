using Hollyrest.Backend.Challenges;
using Stage;

namespace Hollyrest;

/// Lays out gardens with the game's own slots, and photographs them. It works in the server's process, where nobody watches frames.
sealed class Photographer : IPhotographer
{
    public Task<byte[]> Take(Bundle garden, IReadOnlyList<Bundle?> things, int size) => Studio.DrawApart(() =>
    {
        var scene = Load(garden).Copy();
        try
        {
            var whole = scene.Get<SceneData>()!;
            var slots = whole.Spawners;
            // Nothing grows into its place, or moves.
            slots.ForEach(static slot => slot.SetFrozen(true));
            for (int i = 0; i < slots.Count; i++)
                if (things[i] is { } thing) slots[i].Place(Load(thing));
            whole.StandBack(aspect: 1, Composition.Whole.Places);
            return Studio.Photograph(scene, size, size);
        }
        finally
        {
            scene.DestroyNow();
            // What the garden has left to do.
            Loop.Step(0);
        }
    });

    static SceneObject Load(Bundle bundle) => (SceneObject)bundle.LoadNow(bundle.Names[0])!;
}
