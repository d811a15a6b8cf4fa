using Hollyrest.Backend.Gardens;
using Stage;

namespace Hollyrest.Backend.Content;

/// Renders gardens as players see them.
static class GardenPictures
{
    /// Returns a JPEG of the garden, either empty or filled with sample items. Works on any thread, and fails without a display.
    public static Task<byte[]> Take(Garden garden, bool filled, int width, int height) => Studio.DrawIsolated(() =>
    {
        var bundle = garden.Make(filled);
        var scene = ((SceneObject)bundle.LoadNow(bundle.Names[0])!).Copy();
        try { return Studio.Photograph(scene, width, height); }
        finally { scene.DestroyNow(); }
    });
}
