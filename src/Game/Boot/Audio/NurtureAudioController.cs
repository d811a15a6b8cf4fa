using static Hollyrest.AudioPlayer;

namespace Hollyrest;

/// Plays the sounds of growing plants, and of plants on their cards.
public class NurtureAudioController : Component
{
    const int WateringCans = 1025, SeedPackBoxes = 1026;

    SoundSource? sproutSource, pinSpawnSource, pinAliveSource, raritySource;

    static AudioManager? Audio => Engine.Get<AudioManager>();

    public override void OnCreate()
    {
        var player = Audio!.Player.Object;
        sproutSource = AudioControllerUtils.CreateAudioSource(player, "UIAudioSource", "nurtureAudio");
        pinSpawnSource = AudioControllerUtils.CreateAudioSource(player, "UIAudioSource", "spawnAudio");
        pinAliveSource = AudioControllerUtils.CreateAudioSource(player, "UIAudioSource", "loopAudio");
        pinAliveSource?.IsLooping = true;
        // This source isn't stopped by Leave: the growth popup closes just as the plant's card appears.
        raritySource = AudioControllerUtils.CreateAudioSource(player, "UIAudioSource", "rarityAudio");
        this.Listen(AudioEvent.OnNurtureGrowLoaded, plant =>
        {
            if (plant is NurtureData { StageIndex: var stage }) Play(AudioConstants.NurturePhaseId.ElementAtOrDefault(stage), sproutSource);
        });
        this.Listen(AudioEvent.OnPinViewLoaded, plant => { if (plant is NurtureData { ItemData: { } item } nurture) PlayPlantSounds(nurture, item); });
        this.Listen(AudioEvent.OnPinViewClosed, Leave);
        this.Listen(AudioEvent.OnNurtureGrowClosed, Leave);
        this.Listen(AudioEvent.OnWateringCanUsed, static () => Audio?.Play(AudioControllerUtils.SelectFromCollection(WateringCans), Channel.UI));
        this.Listen(AudioEvent.OnOpenSeedPackBox, static () =>
        {
            Audio?.Stop(Channel.UI);
            Audio?.Play(AudioControllerUtils.SelectFromCollection(SeedPackBoxes), Channel.UI);
        });
    }

    /// Plays the sounds that the plant makes in a garden, and the sound of its rarity. Each needs its own source, because a source plays one sound at a time.
    void PlayPlantSounds(NurtureData plant, ItemData item)
    {
        var details = GlobalData.GameData?.ItemDetails[item.Id];
        Play(AudioControllerUtils.SelectSpawn(details), pinSpawnSource);
        Play(AudioControllerUtils.SelectLoop(details), pinAliveSource);
        Play(AudioConstants.GetUnlockIdByRarity(plant.Rarity?.Id ?? 0), raritySource);
    }

    static void Play(int id, SoundSource? source)
    {
        if (id != 0 && source is not null) Audio?.Play(id, source);
    }

    void Leave()
    {
        Audio?.Stop(Channel.AMBIENT);
        foreach (var source in (SoundSource?[])[sproutSource, pinAliveSource]) source?.Stop();
        Audio?.SetToSnapshot(AudioManager.AudioMode.Menu);
    }
}
