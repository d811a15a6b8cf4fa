using Hollyrest.Backend.Gardens;
using Stage;

namespace Hollyrest.Backend.Content;

/// Photographs gardens from where players see them.
static class GardenPictures
{
    /// A JPEG, of the garden as it is or with everything that it shows in its own picture. Any thread will do; it fails where there is no display.
    public static Task<byte[]> Take(Garden garden, bool filled, int width, int height) => Studio.DrawApart(() =>
    {
        var bundle = garden.Make(filled);
        var scene = ((SceneObject)bundle.LoadNow(bundle.Names[0])!).Copy();
        try { return Studio.Photograph(scene, width, height); }
        finally { scene.DestroyNow(); }
    });
}
