using System.Globalization;

namespace Hollyrest;

// Preloading of the images, animations and sounds that the player is about to need.
public partial class NurtureManager
{
    static void AddToQueue(int assetId)
    {
        Engine.Get<AssetManager>()?.AddToBackgroundQueue([assetId]);
    }

    static void PreLoadImageAsset(int assetId)
    {
        if (AssetManager.GetPath(assetId) is { Length: > 0 } path) Engine.Get<AssetManager>()?.GetImageAsset(path);
    }

    static void PreDownloadStage(int stageId)
    {
        if (GlobalData.GameData?.NurtureStages[stageId] is not { } stage) return;
        AddToQueue(stage.TransitionVideoId);
        AddToQueue(stage.StageVideoId);
    }

    /// Preloads the plant that a new player will most likely start with.
    public void PreDownloadFirstStageVideos()
    {
        int first = NurtureCollections?.SelectMany(static one => one.NurtureIds ?? []).FirstOrDefault() ?? 0;
        PreDownloadStage(GlobalData.GameData?.Nurtures[first]?.StageIds.FirstOrDefault() ?? 0);
    }

    public static void PreDownloadSproutWelcomePopupVideo(WelcomePopupData invited)
    {
        if (!IsSproutSharingEnabled || !int.TryParse(invited.ContextId, CultureInfo.InvariantCulture, out int id)) return;
        if (GlobalData.GameData?.Nurtures[id] is not { } plant) return;
        AddToQueue(plant.NurtureVideoId);
        AddToQueue(plant.NurtureLoopVideoId);
    }

    public static void PreDownloadNextStageVideos(NurtureData plant) => PreDownloadStage(plant.NextStageId);

    public static void PreDownloadNextStageAudio(NurtureData plant)
    {
        if (plant.CMSData?.RarityId is not (> 0 and var rarity)) return;
        if (AudioConstants.GetUnlockIdByRarity(rarity) is > 0 and var sound) AudioControllerUtils.AddToAudioQueue(sound);
        else Log.LogException(new KeyNotFoundException($"No sound tells that a plant of the rarity {rarity} has grown"));
    }

    public static void PreDownloadPinThumbnail(NurtureData plant)
    {
        if (plant is not { NextStageId: > 0, Collection: { } collection }) return;
        PreLoadImageAsset(plant.CMSData?.ThumbnailId ?? 0);
        PreLoadImageAsset(collection.PinBackgroundId);
    }

    public static void PreDownloadCollectionWelcomePopupImages()
    {
        if (!NUFManager.GetFlag(SaveKeys.NUFFlags.HasSeenNurtureWelcomePopup, false)) PreLoadImageAsset(GameConstants.Images.WelcomeBundleId);
    }

    public static void PreDownloadSeedPackBoxImages()
    {
        foreach (var box in GlobalData.GameData?.SeedPackBoxes.GetAll() ?? []) PreLoadImageAsset(box.BoxImageId);
    }
}
