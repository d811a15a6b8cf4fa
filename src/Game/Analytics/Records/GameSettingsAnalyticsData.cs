using System.Globalization;

namespace Hollyrest;

/// How the player has set up the game, for the analytics.
public sealed class GameSettingsAnalyticsData
{
    public string? Alias { get; init; }
    public string? Language { get; init; } = "eng";
    public float FxVolume { get; init; }
    public float MusicVolume { get; init; }
    public bool FxEnabled { get; init; }
    public bool MusicEnabled { get; init; }
    public bool PushEnabled { get; init; }

    public string CustomJsonString =>
        string.Create(CultureInfo.InvariantCulture, $$"""{"fx_volume_perc": "{{FxVolume}}", "music_volume_perc": "{{MusicVolume}}"}""");

    public override string ToString() => JSONUtils.ToJsonString(this);
}
