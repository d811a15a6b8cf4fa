using Hollyrest.Backend.Challenges;
using Stage;

namespace Hollyrest;

/// Takes pictures of gardens for the server, laid out with the game's own slots. It runs in the server's process, where slow frames don't matter.
sealed class Photographer : IPhotographer
{
    public Task<byte[]> Take(Bundle garden, IReadOnlyList<Bundle?> things, int size) => Studio.DrawIsolated(() =>
    {
        var scene = Load(garden).Copy();
        try
        {
            var whole = scene.Get<SceneData>()!;
            var slots = whole.Spawners;
            // Keeps items from growing into their places, and from moving there.
            slots.ForEach(static slot => slot.SetFrozen(true));
            for (int i = 0; i < slots.Count; i++)
                if (things[i] is { } thing) slots[i].Place(Load(thing));
            whole.FitCamera(aspect: 1, GardenFraming.Whole.Places);
            return Studio.Photograph(scene, size, size);
        }
        finally
        {
            scene.DestroyNow();
            // Runs what the garden has left for the next frame.
            Loop.Step(0);
        }
    });

    static SceneObject Load(Bundle bundle) => (SceneObject)bundle.LoadNow(bundle.Names[0])!;
}
