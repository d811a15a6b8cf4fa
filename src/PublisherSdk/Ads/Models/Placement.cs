using Aldervane.Ads.Util;

namespace Aldervane.Ads.Api.Models;

/// A place in the game where there may be an ad.
public sealed class Placement(string? primary, int opportunity, IReadOnlyDictionary<string, string>? extras)
{
    /// They stand for a missing one.
    public static readonly Placement NonePlacement = new("none", null), LoadPlacement = new("load", null);

    public Placement(string? primary, IReadOnlyDictionary<string, string>? extras) : this(primary, -1, extras) { }

    public string Primary { get; } = primary ?? "none";

    /// The game counts them from 1, if at all.
    public int Opportunity { get; set; } = opportunity;

    public IReadOnlyDictionary<string, string>? Extras { get; } = extras;

    public string? SerializeExtras() => Extras is null ? null : AdsJson.Write(Extras);
}
