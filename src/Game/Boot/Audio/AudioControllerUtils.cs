using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Finds the sounds that belong to content and to rewards.
public static class AudioControllerUtils
{
    /// Returns a random sound of the first source that has any, or 0.
    public static int SelectSpawn(params IEnumerable<IAudioData?> sources) => Select(sources, static source => source.AudioSpawnIds);

    /// <inheritdoc cref="SelectSpawn"/>
    public static int SelectLoop(params IEnumerable<IAudioData?> sources) => Select(sources, static source => source.AudioLoopIds);

    static int Select(IEnumerable<IAudioData?> sources, Func<IAudioData, List<int>> getIds) =>
        sources.OfType<IAudioData>().Select(source => PickRandom(getIds(source))).FirstOrDefault(static id => id != 0);

    /// Returns a random sound of a collection in the content, or 0 if it has none.
    public static int SelectFromCollection(int collection) => PickRandom(GlobalData.GameData?.AudioCollectionDatas[collection]?.Ids);

    static int PickRandom(List<int>? ids) => ids is { Count: > 0 } ? ids[Random.Shared.Next(ids.Count)] : 0;

    public static SoundSource? CreateAudioSource(SceneObject parent, string template, string name)
    {
        var source = CreateUtils.Create<SoundSource>(parent, template);
        source?.Object.Name = name;
        return source;
    }

    public static void AddToAudioQueue(params IEnumerable<int> ids) => Engine.Get<AssetManager>()?.AddAudioToBackgroundQueue(ids);

    /// Loads the sound that an item makes when it is placed in a garden, and its continuous sound, in this order.
    public static List<Package> GetAudioPackagesFromItemData(ItemData? item, AudioManager? audio)
    {
        if (item is null || audio is null || !AudioManager.ConfigEnabled) return [];
        if (GlobalData.GameData is not { } data || Engine.Get<AssetManager>() is not { } assets) return [];
        IAudioData?[] sources = [data.ItemDetails[item.Id], .. data.Categories.Where(category => (category.Mask & item.Category) != 0)];
        return [.. new[] { SelectSpawn(sources), SelectLoop(sources) }.Select(id => assets.GetAudioFromId(id)).OfType<Package>()];
    }

    // ---- rewards ----

    /// Returns the action that plays a reward's sound on its arrival.
    public static Action? GetLineItemAudioEventCall(LineItem item) => GetPlayAction(AudioConstants.GenericInterfaceAudio, item switch
    {
        { id: Currency.FriendTicket } => "FriendTicket",
        { t: Table.SeedPackBox } => "SeedPackBox",
        { t: Table.Title } => "GainTitle",
        { t: Table.Currency, id: Currency.Trees } => "OneTreePlanted",
        { t: Table.Currency, id: Currency.Water } => "CollectWater",
        _ => "LevelUpItem",
    });

    public static Action? GetFlyUpRewardTypeAudio(FlyUpRewardType type) => GetPlayAction(AudioConstants.FlyUpRewardAudio, type);
    public static Action? GetShimmerRewardTypeAudio(FlyUpRewardType type) => GetPlayAction(AudioConstants.FlyUpRewardShimmerAudio, type);

    static Action? GetPlayAction<TKey>(IReadOnlyDictionary<TKey, int> sounds, TKey key)
    {
        if (sounds.TryGetValue(key, out int id)) return () => Engine.Get<AudioManager>()?.Play(id, AudioPlayer.Channel.UI);
        Output.Error($"Could not find audio key {key}");
        return null;
    }
}
