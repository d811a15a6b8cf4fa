using System.Collections;

namespace Hollyrest;

/// Released picture that is kept for two seconds, so that a list that is filled again or a popup that reopens doesn't load it anew.
sealed class CachedPicture
{
    const double Seconds = 2;

    static readonly List<CachedPicture> all = [];

    readonly object request;
    readonly Package package;

    CachedPicture(object request, Package package) => (this.request, this.package) = (request, package);

    /// Takes over the caller's reference.
    public static void Keep(object request, Package package) => Routines.Start(new CachedPicture(request, package).Wait());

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
