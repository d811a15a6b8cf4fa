using System.Text.Json;
using Aldervane.Ads.Util;
using Aldervane.RemoteConfig;
using Aldervane.RuleEngine;
using static Aldervane.Ads.Config.AdsDynamicRemoteConfig;

namespace Aldervane.Ads.Services;

/// Rule that blocks all ads while its predicate is true.
public sealed record PlayerShieldRule(string Id, int Version, string Predicate)
{
    public override string ToString() => AdsJson.Write(new { id = Id, version = $"{Version}", predicate = Predicate });
}

/// Player shield: blocks ads for players who match one of the publisher's rules. The rules are read on first use and then cached.
public sealed class PlayerShieldService(PredicateService? predicateApi)
{
    readonly Lazy<IReadOnlyList<PlayerShieldRule>> dynamicRules = new(static () => Read("dynamic"));
    readonly Lazy<PlayerShieldRule?> staticRule = new(() => Read("static").FirstOrDefault(rule => Holds(predicateApi, rule)));

    /// First matching static rule, evaluated once per session.
    public PlayerShieldRule? StaticRuleTriggered => staticRule.Value;

    /// First matching dynamic rule, evaluated on every access.
    public PlayerShieldRule? DynamicRuleTriggered => dynamicRules.Value.FirstOrDefault(rule => Holds(predicateApi, rule));

    public PlayerShieldRule? RuleTriggered => StaticRuleTriggered ?? DynamicRuleTriggered;

    static bool Holds(PredicateService? predicateApi, PlayerShieldRule rule) => predicateApi?.Eval(rule.Predicate) == true;

    static IReadOnlyList<PlayerShieldRule> Read(string kind) =>
        [.. (GetConfigType(PlayerShield)?.GetAllConfigProperties(null, [$"rule_{kind}"]) ?? []).Select(Read).OfType<PlayerShieldRule>()];

    static PlayerShieldRule? Read(ConfigProperty property)
    {
        var told = JsonElementExtensions.Parse(property.Value);
        if (told.ValueKind == JsonValueKind.Undefined) XKWLogger.LogWarning($"[ALDERVANE-ADS] Failed to parse Player Shield rule with key {property.Key}");
        return told.ReadText("predicate") is { } predicate ? new(property.Id, property.Version, predicate) : null;
    }
}
