using Hollyrest;

namespace Tollmere.Ads;

/// Shows a neighbour's garden, with the neighbour's portrait and a comment on it.
public class GardenVisitAdPopup : HouseAdPopup
{
    const float Walk = 13, GardenFade = 0.5f;

    readonly ImageLoader picture = null!, photo = null!;
    readonly Portrait face = null!;
    readonly Label nameLabel = null!, placeLabel = null!, lineLabel = null!;

    GardenVisitAd? visit;
    VisitedGarden? garden;
    CameraPath? stroll;

    protected override Task<IHouseAd?> Prepare() => GardenVisitAd.Prepare();

    protected override async Task Enter(HouseAd scene)
    {
        visit = (GardenVisitAd)scene;
        picture.SetData(visit.Picture);
        if (await visit.Enter() is not { } loaded) return;
        if (!IsShowing(scene))
        {
            loaded.Destroy();
            return;
        }
        garden = loaded;
        loaded.Scene.SetWindActive(RenderManager.UseWind);
        stroll = new(loaded.Scene);
        Show(loaded.Scene.Camera, GardenFade);
    }

    public override void Refresh()
    {
        base.Refresh();
        var (told, neighbour) = (visit?.Visit, visit?.Visit.Neighbour);
        face.Seed = $"{neighbour?.Id}";
        if (neighbour is not null) GameConstants.Images.SetUserProfileImage(neighbour.Id, neighbour.UserPicture?.Medium, photo);
        (nameLabel.Text, placeLabel.Text, lineLabel.Text) = (neighbour?.DisplayName ?? "", told?.Place ?? "", told?.Line ?? "");
    }

    protected override void Go(float seconds) => stroll?.Go(Math.Min(1, seconds / Walk));

    protected override void Leave()
    {
        garden?.Destroy();
        picture.Clear();
        photo.Clear();
        (visit, garden, stroll) = (null, null, null);
    }
}
