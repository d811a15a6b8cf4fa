using Hollyrest;

namespace Tollmere.Ads;

/// Shows a neighbour's garden, with the neighbour's portrait and a comment on it.
public class GardenVisitAdPopup : HouseAdPopup
{
    const float WalkSeconds = 13, GardenFadeSeconds = 0.5f;

    readonly ImageLoader picture = null!, photo = null!;
    readonly Portrait face = null!;
    readonly Label nameLabel = null!, placeLabel = null!, lineLabel = null!;

    GardenVisitAd? visit;
    VisitedGarden? garden;
    CameraPath? cameraPath;

    protected override Task<IHouseAd?> Prepare() => GardenVisitAd.Prepare();

    protected override async Task Enter(HouseAd ad)
    {
        visit = (GardenVisitAd)ad;
        picture.SetData(visit.Picture);
        if (await visit.Enter() is not { } loaded) return;
        if (!IsShowing(ad))
        {
            loaded.Destroy();
            return;
        }
        garden = loaded;
        loaded.Scene.SetWindActive(RenderManager.UseWind);
        cameraPath = new(loaded.Scene);
        Show(loaded.Scene.Camera, GardenFadeSeconds);
    }

    public override void Refresh()
    {
        base.Refresh();
        var (told, neighbour) = (visit?.Visit, visit?.Visit.Neighbour);
        face.Seed = $"{neighbour?.Id}";
        if (neighbour is not null) GameConstants.Images.SetUserProfileImage(neighbour.Id, neighbour.UserPicture?.Medium, photo);
        (nameLabel.Text, placeLabel.Text, lineLabel.Text) = (neighbour?.DisplayName ?? "", told?.Place ?? "", told?.Line ?? "");
    }

    protected override void Go(float seconds) => cameraPath?.Go(Math.Min(1, seconds / WalkSeconds));

    protected override void Leave()
    {
        garden?.Destroy();
        picture.Clear();
        photo.Clear();
        (visit, garden, cameraPath) = (null, null, null);
    }
}
