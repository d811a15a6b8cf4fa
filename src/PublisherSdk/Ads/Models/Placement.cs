using Aldervane.Ads.Util;

namespace Aldervane.Ads.Api.Models;

/// A place in the game where there may be an ad.
public sealed class Placement(string? primary, int opportunity, IReadOnlyDictionary<string, string>? extras)
{
    /// Placeholders for shows without a placement and for loads.
    public static readonly Placement NonePlacement = new("none", null), LoadPlacement = new("load", null);

    public Placement(string? primary, IReadOnlyDictionary<string, string>? extras) : this(primary, -1, extras) { }

    public string Primary { get; } = primary ?? "none";

    /// Number of the ad opportunity, counted from 1; -1 if the game doesn't count them.
    public int Opportunity { get; set; } = opportunity;

    public IReadOnlyDictionary<string, string>? Extras { get; } = extras;

    public string? SerializeExtras() => Extras is null ? null : AdsJson.Write(Extras);
}
