using System.Collections;

namespace Hollyrest;

/// Cache that keeps a released picture for two seconds, so that a list that is filled again or a popup that reopens doesn't load it anew.
sealed class PictureCache
{
    const double Seconds = 2;

    static readonly List<PictureCache> all = [];

    readonly object request;
    readonly Package package;

    PictureCache(object request, Package package) => (this.request, this.package) = (request, package);

    /// Takes over the caller's reference.
    public static void Keep(object request, Package package) => Routines.Start(new PictureCache(request, package).Wait());

    /// Hands the reference over to the caller.
    public static Package? Take(object request)
    {
        if (all.FindLast(one => one.request.Equals(request) && !one.package.IsDestroyed) is not { } found) return null;
        all.Remove(found);
        return found.package;
    }

    IEnumerator Wait()
    {
        all.Add(this);
        try { yield return Stage.Wait.RealSeconds(Seconds); }
        finally { if (all.Remove(this)) package.RemoveReference(); }
    }
}
