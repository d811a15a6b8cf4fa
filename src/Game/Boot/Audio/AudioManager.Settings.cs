using System.Collections;

namespace Hollyrest;

// Saved volumes and switches, and their defaults.
public partial class AudioManager
{
    const string Settings = SaveKeys.DeviceFlags.Filename;
    const string SfxEnabledKey = SaveKeys.DeviceFlags.AudioSfxEnabled, SfxVolumeKey = SaveKeys.DeviceFlags.AudioSfxVolume,
        MusicEnabledKey = SaveKeys.DeviceFlags.AudioMusicEnabled, MusicVolumeKey = SaveKeys.DeviceFlags.AudioMusicVolume;
    const string Fx = "Fx", Music = "Music";

    Routine? saving;

    /// The server may have the whole game silent.
    public static bool ConfigEnabled => GameConstants.Configs.AudioFeatureEnabled;

    public bool AudioEnabled
    {
        get => LocalStorage.GetFlag(Settings, SaveKeys.DeviceFlags.AudioEnabled, true);
        set => LocalStorage.SaveFlag(Settings, SaveKeys.DeviceFlags.AudioEnabled, value);
    }

    /// Off at volume 0, too.
    public bool SfxEnabled
    {
        get => LocalStorage.GetFlag(Settings, SfxEnabledKey, GetStartingFlagValue(Fx)) && SfxVolume > 0;
        set => LocalStorage.SaveFlag(Settings, SfxEnabledKey, value);
    }

    /// From 0 to 1.
    public float SfxVolume
    {
        get => LocalStorage.GetFlag(Settings, SfxVolumeKey, GetStartingAudioValue(Fx));
        set
        {
            Keep(SfxVolumeKey, value);
            Player.SetSfxMixerVolume(value);
        }
    }

    /// <inheritdoc cref="SfxEnabled"/>
    public bool MusicEnabled
    {
        get => LocalStorage.GetFlag(Settings, MusicEnabledKey, GetStartingFlagValue(Music)) && MusicVolume > 0;
        set => LocalStorage.SaveFlag(Settings, MusicEnabledKey, value);
    }

    /// <inheritdoc cref="SfxVolume"/>
    public float MusicVolume
    {
        get => LocalStorage.GetFlag(Settings, MusicVolumeKey, GetStartingAudioValue(Music));
        set
        {
            Keep(MusicVolumeKey, value);
            Player.SetMusicMixerVolume(value);
        }
    }

    /// Debounce: a slider reports every step, and its value is written to disk only when it rests.
    void Keep(string level, float value)
    {
        LocalStorage.BufferFlag(Settings, level, value);
        saving?.Stop();
        saving = Run(SaveAfterDelay());
    }

    IEnumerator SaveAfterDelay()
    {
        yield return Wait.RealSeconds(0.5);
        LocalStorage.FlushFlags();
    }

    /// Saves the default volumes as the player's own, so that they stay when the server's defaults change. A volume of 0 isn't saved, because it may be a
    /// mistake of the server.
    void SaveDefaultVolumes()
    {
        foreach (var (level, volume) in new[] { (SfxVolumeKey, SfxVolume), (MusicVolumeKey, MusicVolume) })
            if (volume > 0 && !LocalStorage.FlagExists(Settings, level)) LocalStorage.SaveFlag(Settings, level, volume);
    }

    /// Default volume (0 to 1) that the server gives to new players.
    public static float GetStartingAudioValue(string key)
    {
        string settings = GameConstants.Configs.AudioDefaultSettings;
        if (!ConfigEnabled || settings.Length == 0) return 0;
        if (JSONUtils.Parse(settings) is Dictionary<string, object?> volumes) return volumes.GetFloat(key);
        Log.LogError($"The volumes to begin with can't be read: {settings}", Log.Channel.Release);
        return 0;
    }

    public static bool GetStartingFlagValue(string key) => GetStartingAudioValue(key) > 0;

    /// A switch that contradicts its volume follows it.
    void CheckSavedEnableFlags()
    {
        if (LocalStorage.GetFlag(Settings, SfxEnabledKey, GetStartingFlagValue(Fx)) != SfxVolume > 0) SfxEnabled = SfxVolume > 0;
        if (LocalStorage.GetFlag(Settings, MusicEnabledKey, GetStartingFlagValue(Music)) != MusicVolume > 0) MusicEnabled = MusicVolume > 0;
    }
}
